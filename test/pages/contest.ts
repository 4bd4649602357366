/*
 * Shows the screens that a player meets during a match, from its start through rounds, waiting and
 * rest to the end or an early exit. `enter` stores the match and starts a deal in it, and the
 * small makers below build the notices and results that the screens are opened with. States that
 * do not call `enter` build on the match that an earlier one entered, so their order matters.
 * `window.show` clears the last state before it runs the next.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { kl } from "../../src/core/kl";
import { PrefabConf } from "../../src/core/PrefabConf";
import { clock } from "../../src/engine";
import { EMagicFid } from "../../src/wire/items";
import { EMatchCountDown, EMatchNoticeType, EMatchScoreType, EMatchType } from "../../src/wire/matches";
import {
  type GDZVMatchInfoSchema,
  MatchPlayInfoSchema,
  RespMagicInfoSchema,
  RspGDMatchCountDownSchema,
  RspGDMatchNoticeSchema,
  RspGDZVRoundOverSchema,
  RspGDZVRoundStaticsSchema,
  RspInstMatchDetailSchema,
  RspInstMatchTableListSchema,
} from "../../src/wire/messages";
import { PLAYERS, startDeal } from "../unit/deal";
import { endDeal } from "../unit/ending";
import { receive } from "../unit/receive";
import { VIP_GRADES } from "./guests";
import { startGame } from "./startGame";

/**
 * Ties the messages together: details, notices, table lists and countdowns carry these ids, and
 * the deal names the same match in gdMatchId.
 */
const MATCH = { matchId: 100, instMatchId: 9 };
const PLAYED = create(MatchPlayInfoSchema, {
  ...{ roundNum: 2, playNum: 1, allPlayNum: 4, roundName: "预选赛", basePoint: 10 },
});
const NAMES = ["江淮小王子", "清风徐来", "一掷千金的掼蛋大王", "W"];
const HEADS = [3, 2, 5, 7];

await startGame(
  ...(["cards", "table", "gameend", "match", "contest", "match/arena", "start"] as const),
  ...(["table/result-back-win", "table/result-back-lose"] as const),
);

const { COMMON_DATA, GAME_DATA } = kl.DATACENTER;
const { Hall: Screens } = PrefabConf;

/**
 * `prize` refers to this ticket by magicID, and the item is put into COMMON_DATA under that same
 * id before a match uses it.
 */
const ticket = { magicID: EMagicFid.eFid_Gd_Ticket, fid: EMagicFid.eFid_Gd_Ticket, magicName: "比赛门票" };
const prize = { matchName: "周末话费大奖赛", matchType: EMatchType.eESport, ticketId: ticket.magicID };
COMMON_DATA.setMagicInfo(create(RespMagicInfoSchema, { magicInfo: ticket }));
const built = { matchName: "江淮十六字长名字的掼蛋邀请赛啊", matchType: EMatchType.eSelfBuild };

/** The match that the player is in. */
function enter(match: MessageInitShape<typeof GDZVMatchInfoSchema>) {
  // Places 1 and 2 share one award and 3 to 20 the other. Whether a player is told of an award
  // depends on param3 of the notice, not on these ranges, so callers of `over` and `eliminate`
  // pass both.
  const awards = [
    { beginRankNo: 1, endRankNo: 2, awardName: "50元话费券" },
    { beginRankNo: 3, endRankNo: 20, awardName: "20积分" },
  ];
  // The caller's fields come last and win: `lastRound` turns roundCount from 5 into 2, which
  // equals the current round of the notices.
  const matchInfo = {
    ...MATCH,
    individual: 1,
    roundCount: 5,
    playCount: 4,
    scoreType: EMatchScoreType.eRoundScore,
    ...(match as object),
  };
  // The details go in before the deal that refers to them by gdMatchId.
  GAME_DATA.putInstMatchDetail(create(RspInstMatchDetailSchema, { matchInfo, awards }));
  startDeal({
    gdMatchId: MATCH.matchId,
    matchPlayInfo: PLAYED,
    userInfo: PLAYERS.map((userID, i) => ({
      userInfo: { userID, nickname: NAMES[i], userVipInfo: { vipGrade: VIP_GRADES[i] } },
    })),
  });
}

const notice = (fields: MessageInitShape<typeof RspGDMatchNoticeSchema>) =>
  create(RspGDMatchNoticeSchema, { ...MATCH, curRound: 2, ...(fields as object) });

/** How a match ends for a player in the place, with or without an award. */
const over = (place: number, isAwarded: boolean) =>
  kl.POPLAYER_MGR?.open(
    Screens.im_over,
    notice({ type: EMatchNoticeType.eIM_Over, param1: place, param2: place, param3: Number(isAwarded) }),
  );
const eliminate = (place: number, isAwarded: boolean) =>
  kl.POPLAYER_MGR?.open(
    Screens.im_eliminate,
    notice({ type: EMatchNoticeType.eIM_Eliminate, param1: place, param3: Number(isAwarded) }),
  );

/** How the player stands, and how many tables still play. */
const rank = (place: number, tables: number, rest = 0) =>
  notice({ type: EMatchNoticeType.eIM_CurrentRank, param1: place, param2: tables, param3: rest });

const scores = (dScore: number, levelScore: number) => ({ dScore, levelScore, upLevel: 5, oppLevelScore: 1 });
const ofRound = { matchId: MATCH.matchId, round: 2 };
const roundOver = create(RspGDZVRoundOverSchema, { ...ofRound, ...scores(12, -4) });

/**
 * Points are given by side: `summary(2, 6, 2)` gives 6 to the first and third player and 2 to the
 * others. The level scores stay at 14 and -14 whatever the points.
 */
const summary = (playNo: number, ...points: number[]) =>
  kl.POPLAYER_MGR?.open(Screens.im_round_statics, {
    roundStatics: create(RspGDZVRoundStaticsSchema, {
      ...ofRound,
      playNo,
      roundStatics: PLAYERS.map((userId, i) => ({
        userId,
        icon: `${HEADS[i]}`,
        ...scores(points[i % 2]!, i % 2 ? -14 : 14),
      })),
    }),
  });

function wait(place: number, tables: number, rest = 0) {
  // Three tables get the numbers 11, 14 and 17 and are at deals 1, 2 and 3. The deal number starts
  // again at 1 with the fifth table, as there are four deals to a round.
  const tableInfo = Array.from({ length: tables }, (_, i) => ({
    tableId: i + 1,
    tableNo: 11 + 3 * i,
    playNo: 1 + (i % 4),
  }));
  // The table list arrives before the screen opens, while the countdowns in `manyTables` and
  // `lastRound` follow once it is open.
  receive(RspInstMatchTableListSchema, { ...MATCH, round: 2, tableInfo });
  return kl.POPLAYER_MGR?.open(Screens.im_round_over, { currRank: rank(place, tables, rest), roundOver });
}

const states: Record<string, () => unknown> = {
  start() {
    enter(prize);
    return kl.POPLAYER_MGR?.open(Screens.im_start, notice({ type: EMatchNoticeType.eIM_Start }));
  },
  ownDeal() {
    const overData = endDeal({ places: [1, 2, 3, 4], points: [40, 0, 40, 0] });
    return kl.POPLAYER_MGR?.open(Screens.im_round_statics, { currRank: rank(12, 2), overData });
  },
  dealWon: () => summary(2, 6, 2),
  roundLost: () => summary(0, 2, 6),
  nextDeal: () => kl.POPLAYER_MGR?.open(Screens.im_game_over, { currRank: rank(12, 2) }),
  tables: () => wait(8, 3),
  async manyTables() {
    await wait(9876, 300);
    receive(RspGDMatchCountDownSchema, { ...MATCH, round: 2, type: EMatchCountDown.eRoundEnd, seconds: 539 });
  },
  // No table is playing any more, and the 600 travels as param3 of the rank notice.
  rest: () => wait(8, 0, 600),
  async lastRound() {
    enter({ ...prize, roundCount: 2 });
    await wait(128, 14);
    receive(RspGDMatchCountDownSchema, { ...MATCH, round: 2, type: EMatchCountDown.eRoundEnd, seconds: 59 });
  },
  champion() {
    enter(prize);
    return over(1, true);
  },
  second: () => over(2, true),
  unrewarded: () => over(128, false),
  certificate() {
    enter(built);
    return over(5, false);
  },
  cupOfFriends: () => over(3, false),
  eliminated() {
    enter(prize);
    return eliminate(12, true);
  },
  eliminatedEarly: () => eliminate(10_000, false),
};

// The clock moves on after the state has finished, so what the screen starts on opening is a
// second further along. An unknown name throws, after the old screens are gone.
window.show = async (name) => {
  kl.POPLAYER_MGR?.removeAllPopNode();
  await states[name]!();
  clock.advance(1);
};

/*
 * Shows the sign-up dialog of a match in its many states, and the smaller dialogs that go over it.
 * Each state is a match described as a change to a few base matches; `show` splits off the
 * settings that aren't part of the message, fills in the player's items and the match details,
 * opens the dialog and then delivers the replies a server would send. Names in `dialogs` take a
 * shorter path: they open one popup over a form left from before.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { kl } from "../../src/core/kl";
import { PrefabConf } from "../../src/core/PrefabConf";
import { clock } from "../../src/engine";
import { newWish } from "../../src/match/create/wish";
import { EBonusReqType } from "../../src/wire/bonuses";
import { headOf } from "../../src/wire/envelope";
import { EMagicFid } from "../../src/wire/items";
import { EMatchBeginType, EMatchSignType, EMatchType, Sign_VideoAD_ID } from "../../src/wire/matches";
import {
  GDZVMatchInfoSchema,
  GeneralMsgSchema,
  ReqOtherBonusSchema,
  RespMagicInfoSchema,
  RspGDZVSignTeamListSchema,
  RspGDZVTeamInfoSchema,
  RspInstMatchDetailSchema,
  RspInstMatchSignPlayerListSchema,
  UserMagicInfoSchema,
} from "../../src/wire/messages";
import { receive } from "../unit/receive";
import { adCard } from "./adCard";
import { startGame } from "./startGame";

const ME = 7;
const MINUTE = 60_000;
const { eFid_Gd_Ticket } = EMagicFid;

await startGame("match", "match/arena");

const { USER_DATA, GAME_DATA, COMMON_DATA } = kl.DATACENTER;
Object.assign(USER_DATA, { userID: ME, nickname: "江淮小王子" });
const ticket = { magicID: eFid_Gd_Ticket, fid: eFid_Gd_Ticket, magicName: "比赛门票" };

const NAMES = [
  "清风徐来",
  "淮安老李",
  "好运连连",
  "小桥流水",
  "七个字的昵称啊",
  "江南雨",
  "W",
  "快乐掼蛋",
  "三丁包",
  "船娘",
];
const players = NAMES.map((nickname, i) => ({ userId: 20 + i, nickname, icon: "0", vipGrade: i }));
const awards = [
  { beginRankNo: 1, endRankNo: 1, awardName: "20元话费券", awardDesc: "赛后7天内发放到绑定的手机号" },
  { beginRankNo: 2, endRankNo: 2, awardName: "3万金币" },
  { beginRankNo: 3, endRankNo: 3, awardName: "1万金币" },
  { beginRankNo: 4, endRankNo: 10, awardName: "5000金币" },
  { beginRankNo: 11, endRankNo: 20, awardName: "2000金币" },
];

/**
 * The base of the matches below, which spread it and then override. Later fields win, so `built`
 * sets the ticket back to 0.
 */
const daily = {
  matchName: "每日福利赛",
  matchType: EMatchType.eInstMatch,
  signType: EMatchSignType.eSingle,
  beginType: EMatchBeginType.eSpecifyTime,
  ticketId: eFid_Gd_Ticket,
  ticketCount: 1,
  teamCount: 16,
  maxPlayerCount: 64,
  signTeamCount: 38,
  roundCount: 3,
  individual: 1,
  matchRule: "每轮3把，按积分晋级。",
};
const prize = { ...daily, matchName: "周末话费大奖赛", matchType: EMatchType.eESport, ticketCount: 2 };
const team = { ...prize, matchName: "双人组队争霸赛", signType: EMatchSignType.eTeam };
/** Where friends can be invited. */
const shared = { isShared: true };
const partner = { userId: 21, nickname: "清风徐来", icon: "0", vipGrade: 0, location: 1 };
const built = {
  ...daily,
  matchName: "老街坊掼蛋赛",
  matchRule:
    "共3轮，每轮3局。每胜一局得2场分，按场分排名；场分相同时比较级差分，即升级数减去对手级差分。至少4人报名才能开赛。第2轮结束后休息10分钟。",
  matchType: EMatchType.eSelfBuild,
  ticketId: 0,
  ticketCount: 0,
};

/**
 * The four extra fields steer `show` and are taken off before the message is made.
 */
type Match = MessageInitShape<typeof GDZVMatchInfoSchema> & {
  inMinutes?: number;
  partner?: typeof partner;
  isShared?: boolean;
  hasPool?: boolean;
};

/**
 * A `signEndTime` of 1 is one millisecond after the epoch, so sign-up has long ended. `inMinutes`
 * may be a fraction: 8 / 60 starts the match in 8 seconds, 0.8 in 48. `videoSpared` has the same
 * fields as `video`; `show` tells it by its name and adds the ad card.
 */
const states: Record<string, Match> = {
  open: daily,
  signed: { ...daily, mySign: 1 },
  full: {
    ...daily,
    matchName: "新手快赛",
    beginType: EMatchBeginType.eSpecifyNum,
    ticketId: 0,
    ticketCount: 0,
  },
  far: { ...daily, inMinutes: 600 },
  video: { ...daily, ticketId: Sign_VideoAD_ID, ticketCount: 0 },
  videoSpared: { ...daily, ticketId: Sign_VideoAD_ID, ticketCount: 0 },
  videoLate: { ...daily, ticketId: Sign_VideoAD_ID, ticketCount: 0, inMinutes: 0.8 },
  prize,
  pool: { ...prize, hasPool: true },
  prizeSoon: { ...prize, mySign: 1, inMinutes: 8 / 60 },
  built,
  builtMine: { ...built, creator: ME },
  builtClosed: { ...built, ...shared, creator: ME, signEndTime: 1 },
  team,
  teamShared: { ...team, ...shared },
  teamClosed: { ...team, ...shared, partner, matchType: EMatchType.eSelfBuild, creator: ME, signEndTime: 1 },
  teamFull: { ...team, partner },
  teamLate: { ...team, signEndTime: 1 },
  teamAway: { ...team, mySign: 1, partner: { ...partner, location: 0 } },
};

const passport = { userMagicID: 1, magicData2: "2027年掼蛋公开赛（淮安站）" };
const single = create(UserMagicInfoSchema, { ...passport, fid: EMagicFid.eFid_Gd_Offline_Ticket });
const pair = create(UserMagicInfoSchema, {
  ...passport,
  fid: EMagicFid.eFid_Gd_Offline_Ticket2,
  exParam1: JSON.stringify({
    ...{ userName: "王小江", mobile: "13812342051", userName2: "李淮安", mobile2: "13956788867" },
    inviteCode: "260718",
  }),
});
const { Hall: Screens } = PrefabConf;

/** They open over the last sign-up, or over the form. */
const dialogs: Partial<Record<string, () => Promise<unknown> | undefined>> = {
  awards: () => kl.POPLAYER_MGR?.open(Screens.im_award_detail, create(RspInstMatchDetailSchema, { awards })),
  ticket: () => kl.POPLAYER_MGR?.open(Screens.ticket_use1, single),
  ticketOfTwo: () => kl.POPLAYER_MGR?.open(Screens.ticket_use2, pair),
  // The data of the ticket for two under the `fid` of the single one, since `single` itself has no
  // `exParam1`.
  usedByOne: () => kl.POPLAYER_MGR?.open(Screens.ticket_check1, { ...pair, fid: single.fid }),
  used: () => kl.POPLAYER_MGR?.open(Screens.ticket_check2, pair),
  create: () => kl.POPLAYER_MGR?.open(Screens.im_creatematch),
  date: () => kl.POPLAYER_MGR?.open(Screens.im_select_date, newWish(Date.now())),
  time: () => kl.POPLAYER_MGR?.open(Screens.im_select_time, newWish(Date.now())),
  rounds: () => kl.POPLAYER_MGR?.open(Screens.im_select_round, newWish(Date.now())),
  rest: () => kl.POPLAYER_MGR?.open(Screens.im_select_rest, { ...newWish(Date.now()), roundRest: [0, 20] }),
};

/**
 * Raised before use, so the first match is 101 and no two shown share an id.
 */
let lastId = 100;

async function show(name: string) {
  const dialog = dialogs[name];
  if (dialog) {
    // These two forms stay, so that the dialog opens over them; other popups go.
    kl.POPLAYER_MGR?.removeAllPopNode(["IMTeamSignup", "IMCreateMatch"]);
    return void (await dialog());
  }
  // A state that sets none of these begins in 28 minutes 15 seconds, without a partner, sharing or
  // prize pool. What is left in `match` are fields of the message.
  const { inMinutes = 28.25, partner, isShared = false, hasPool = false, ...match } = states[name]!;
  // Set on each call, also to false, so that nothing of the state shown before stays.
  Object.assign(kl.CONFIG, { USE_SHARE: isShared });
  // `configurable` lets the next call define the property anew with another value.
  Object.defineProperty(kl.CONFIG, "isTesmoSP", { value: hasPool, configurable: true });
  const beginTime = Date.now() + inMinutes * MINUTE;
  // `match` is spread last, so the `signEndTime` of a closed state replaces the default, which is
  // the start of the match.
  const matchInfo = create(GDZVMatchInfoSchema, {
    matchId: ++lastId,
    beginTime,
    signEndTime: beginTime,
    ...match,
  });
  const tickets = create(UserMagicInfoSchema, { ...ticket, magicCount: 3, magicInfo: ticket });
  USER_DATA.putUserMagicList(name === "videoSpared" ? [tickets, adCard()] : [tickets]);
  COMMON_DATA.setMagicInfo(create(RespMagicInfoSchema, { magicInfo: ticket }));
  GAME_DATA.putInstMatchDetail(
    create(RspInstMatchDetailSchema, {
      matchInfo,
      awards: matchInfo.matchType === EMatchType.eSelfBuild ? [] : awards,
      winType: 2,
      ticketCount: matchInfo.ticketCount,
    }),
  );
  kl.POPLAYER_MGR?.removeAllPopNode();
  await kl.POPLAYER_MGR?.showMatchSignupDialog({ matchInfo });
  if (matchInfo.signType === EMatchSignType.eTeam) {
    const { matchId } = matchInfo;
    receive(RspGDZVTeamInfoSchema, {
      matchId,
      teamInfo: { teamNo: 386205, player1: { userId: ME }, player2: partner },
    });
    // The ten players make five teams, 0 with 1 up to 8 with 9, while the total says 12: more
    // teams are counted than listed.
    receive(RspGDZVSignTeamListSchema, {
      totalCount: 12,
      teamInfo: [0, 2, 4, 6, 8].map((i) => ({ player1: players[i], player2: players[i + 1] })),
    });
  } else receive(RspInstMatchSignPlayerListSchema, { totalCount: 128, signPlayer: players });
  // What the screen asks for comes with its first frames.
  await new Promise((resolve) => setTimeout(resolve, 100));
  // The reply to a bonus request comes as a general message that names the request by its head. It
  // is sent in every state, not just in those with `hasPool`.
  const pool = { requestMsgType: headOf(ReqOtherBonusSchema), reasonType: EBonusReqType.eTicketPrizePool };
  receive(GeneralMsgSchema, { ...pool, reason: "1234567" });
  await clock.wait(0);
  // Only states in which the player has signed up move the clock on: by 15 for `signed`, by 1 for
  // `prizeSoon` and `teamAway`.
  if (matchInfo.mySign) clock.advance(matchInfo.matchType === EMatchType.eInstMatch ? 15 : 1);
}

window.show = show;

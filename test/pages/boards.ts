/*
 * Opens the match boards, the ranking of a single match and the player's own records, and fills
 * them with made-up replies. An entry of `states` opens its screen through `kl.POPLAYER_MGR`, then
 * passes the answer in with `receive`, in that order. The rows of boards and rankings come from
 * `rowAt`, which derives every figure from the rank. The records come from `played` instead, and
 * the same list serves two screens.
 */
import { kl } from "../../src/core/kl";
import { PrefabConf } from "../../src/core/PrefabConf";
import { calendar } from "../../src/core/utils/dates";
import { clock, Toggle } from "../../src/engine";
import { EMagicFid } from "../../src/wire/items";
import { EMatchListType, EMatchRankType, EMatchScoreType, EMatchType } from "../../src/wire/matches";
import {
  RspDjsTopInfoSchema,
  RspDjsTopScoreSchema,
  RspInstMatchStandingsSchema,
  RspInstMatchUserTopSchema,
  RspMyMatchStandingsSchema,
} from "../../src/wire/messages";
import { receive } from "../unit/receive";
import { showAlone, startGame } from "./startGame";

const ME = 7;
const HOUR = 3_600_000;
const { Hall: Screens } = PrefabConf;

await startGame("match", "match/arena");
Object.assign(kl.DATACENTER.USER_DATA, { userID: ME, nickname: "江淮小王子" });

const NAMES = ["清风徐来", "淮安老李", "好运连连", "小桥流水", "七个字的昵称啊", "江南雨", "W", "快乐掼蛋"];
const PRIZES = [EMagicFid.eFid_Diamond, EMagicFid.eFid_Gold, EMagicFid.eFid_Gold];
const GOODS = ["500钻石", "5万金币", "1万金币"];

/** The best has the most of everything. */
const rowAt = (rank: number, index = rank - 1) => ({
  userId: 20 + index,
  nickname: NAMES[index % NAMES.length],
  icon: "0",
  vipGrade: index % 5,
  rank,
  ...{ dScore: 1248 - 2 * rank, levelScore: 22 - rank, upLevel: 130 - rank, oppLevelScore: 9 + rank },
  ...{ awardMagicId: PRIZES[rank - 1] ?? 0, awardName: GOODS[rank - 1] },
});
const rows = (count: number) => Array.from({ length: count }, (_, i) => rowAt(i + 1));
/**
 * The rank need not lie within the rows sent: `me(126)` gets dScore 1248 - 252 = 996 and
 * levelScore 22 - 126 = -104. `PRIZES[125]` is undefined, so awardMagicId falls back to 0.
 */
const me = (rank: number) => ({ ...rowAt(rank), userId: ME, nickname: "江淮小王子" });

const boards = [
  { topId: 1, topType: EMatchRankType.eDay, name: "日榜" },
  { topId: 2, topType: EMatchRankType.eWeek, name: "周榜", weekStart: 1 },
  { topId: 3, topType: EMatchRankType.eMonth, name: "月榜" },
  { topId: 4, topType: EMatchRankType.eCustom, name: "国庆榜", beginDate: Date.now(), endDate: Date.now() },
];

/** A board, and who stands on it. */
async function openBoard(chosen: number, count: number, rank?: number) {
  const page = await kl.POPLAYER_MGR?.open(Screens.im_rank, { listType: EMatchListType.eInstMatchList });
  // The custom board is sent only if it is the chosen one: 1 to 3 give three boards, 4 gives all
  // four.
  receive(RspDjsTopInfoSchema, { instMatchTopInfo: boards.slice(0, Math.max(3, chosen)) });
  await clock.wait(0.1);
  const toggle = page?.find("topBar/boards")?.children[chosen - 1]?.get(Toggle);
  // The optional chaining passes silently over a toggle that is not there yet, which is why the
  // wait comes first. One that is already checked is not tapped again.
  if (!toggle?.checked) toggle?.tap();
  const now = Date.now();
  // Counts back to the first day of the week: on weekday 3 the offset is 1 - 3 = -2 days.
  const monday = calendar.dayStart(now, 1 - calendar.weekDay(now));
  const beginDate = [now, monday, calendar.monthStart(now), now][chosen - 1];
  // Without a rank the player has no row of his own, and with a count of 0 the list is empty too,
  // as in `month`.
  receive(RspDjsTopScoreSchema, {
    topId: chosen,
    beginDate,
    userTopInfo: rows(count),
    myTopInfo: rank ? me(rank) : undefined,
  });
}

async function openRanking(
  matchType: number,
  ranking: Parameters<typeof receive<typeof RspInstMatchUserTopSchema>>[1],
) {
  await kl.POPLAYER_MGR?.open(Screens.im_usertop, { matchType, matchId: 5, instMatchId: 6 });
  // `ranking` is spread last so that a state can replace the score type, as `points` does.
  receive(RspInstMatchUserTopSchema, { scoreType: EMatchScoreType.eRoundScore, ...ranking });
}

/**
 * Ten rows become twenty, with partners side by side at the same rank: user 20 is followed by 70.
 * The totalCount of 10 sent with them thus counts pairs.
 */
const teams = rows(10).flatMap((row) => [row, { ...row, userId: row.userId + 50, nickname: "老猫" }]);
const played = (rankNo: number, index: number) => ({
  ...{ matchId: 5, instMatchId: 6 + index, rankNo, beginTime: Date.now() - index * HOUR },
  matchName: ["天天福利赛", "每晚冠军赛", "江淮十六字长名字的掼蛋邀请赛啊"][index % 3],
  ...{ dScore: 14 - 2 * index, levelScore: index - 2, upLevel: index % 3, oppLevelScore: 3 },
  awardMagicId: PRIZES[rankNo - 1] ?? 0,
});
/**
 * `map` passes the place as rankNo and the position as index, so the third entry was won (rankNo
 * 1) two hours ago.
 */
const standings = [2, 5, 1, 12, 128, 3, 28, 4].map(played);

const states: Record<string, () => Promise<unknown>> = {
  day: () => openBoard(1, 9, 3),
  week: () => openBoard(2, 9, 126),
  month: () => openBoard(3, 0),
  custom: () => openBoard(4, 1, 1),
  ranking: () =>
    openRanking(EMatchType.eInstMatch, { userTopInfo: rows(10), totalCount: 10, myTopInfo: [me(8)] }),
  teams: () =>
    openRanking(EMatchType.eSelfBuild, {
      userTopInfo: teams.map((row) => ({ ...row, awardMagicId: 0 })),
      totalCount: 10,
      myTopInfo: [me(4), rowAt(4)].map((row) => ({ ...row, awardMagicId: 0 })),
    }),
  points: () =>
    openRanking(EMatchType.eESport, {
      userTopInfo: rows(3),
      totalCount: 3,
      scoreType: EMatchScoreType.eBaseScore,
    }),
  async records() {
    await kl.POPLAYER_MGR?.open(Screens.im_standings);
    await clock.wait(0);
    receive(RspInstMatchStandingsSchema, { standings });
  },
  async noRecords() {
    await kl.POPLAYER_MGR?.open(Screens.im_standings);
    await clock.wait(0);
    receive(RspInstMatchStandingsSchema, {});
  },
  async built() {
    await kl.POPLAYER_MGR?.open(Screens.im_mystandings);
    await clock.wait(0);
    receive(RspMyMatchStandingsSchema, { standings });
  },
};

showAlone(states);

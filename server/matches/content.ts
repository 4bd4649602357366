/*
 * Sets out the matches that stand open to players, together with the zones, ranking boards and
 * letters that belong to them. An offer joins a plan to its time of beginning and its zone;
 * `planWith` fills in the usual values and puts the course from `courseOf` before the offer's own
 * rule text. The boards come from crossing two match types with three periods, and a board's
 * letter is put together from the same names. All lists are built once, while the module loads, so
 * the constants that the helpers read have to stand above `offers`.
 */
import { EMagicFid } from "../../src/wire/items";
import {
  EMatchMode,
  EMatchRankType,
  EMatchScoreType,
  EMatchSignType,
  EMatchType,
  Sign_VideoAD_ID,
} from "../../src/wire/matches";
import { EGuandanPlayType } from "../../src/wire/table";
import { diamonds, gold, pieces, points } from "../goods/catalogue";
import { ONCE_REGULAR } from "../login/content";
import type { Letter } from "../mail/content";
import { courseOf } from "./courseOf";
import type { Award, Plan } from "./Plan";

/**
 * An offer names its zone by one of these, and `iconOf` finds the zone again by the same number,
 * so both lists have to use them.
 */
const [WELFARE, PRIZES, TEAMS] = [1, 2, 3];

/**
 * The tabs of the match zone. Lists of a kind of match carry its number, 4 to 6, where these carry a zone's. The icons
 * lie in `art/sent/` as `match-gift`, and the posters of their matches as `poster-gift`.
 */
export const zones = [
  { matchZoneID: WELFARE, name: "福利专区", desc: "免费参赛，天天有奖", icon: "gift" },
  { matchZoneID: PRIZES, name: "大奖专区", desc: "凭门票争夺大奖", icon: "prize" },
  { matchZoneID: TEAMS, name: "组队专区", desc: "和搭档一起上阵", icon: "team" },
];

/** When a match begins: as soon as it is full, every so many minutes, or every day at an hour. */
export type Begins = "when full" | { everyMinutes: number } | { hour: number };

export interface Offer {
  /**
   * Its `matchId` has to be unique among the offers, since a search by id stops at the first that
   * fits.
   */
  plan: Plan;
  begins: Begins;
  /**
   * Has to be a `matchZoneID` from `zones`: with any other number `iconOf` finds no icon.
   */
  zone: number;
  /** Shown first, before all zones. */
  isHot?: boolean;
}

/** Each prize is for the places after those of the one before it, down to `last`. */
const awards = (...prizes: [last: number, prize: Award["prize"]][]): Award[] =>
  prizes.map(([last, prize], i) => ({ first: 1 + (prizes[i - 1]?.[0] ?? 0), last, prize }));

/** What most matches have in common. */
const usual = {
  type: EMatchType.eInstMatch,
  signType: EMatchSignType.eSingle,
  scoreType: EMatchScoreType.eRoundScore,
  mode: EMatchMode.ePoints,
  least: 8,
  deals: 1,
  ticket: 0,
  tickets: 0,
  isAnonymous: false,
};

/**
 * Meant to be spread into the details of a plan, where both fields replace the zeros of `usual`.
 * The two are independent: match 103 sets only `ticket`, and so keeps `tickets` at 0.
 */
const tickets = (count: number) => ({ ticket: EMagicFid.eFid_Gd_Ticket, tickets: count });

/** Its `rule` only has to say what is special about it. */
function planWith(details: Omit<Plan, keyof typeof usual> & Partial<Plan>): Plan {
  // The details come last so that they win: match 101 raises `least` from 8 to 16, while 102 names
  // none and keeps 8. What `usual` lacks, such as `rounds` or `most`, the parameter's type demands
  // of the caller.
  const plan = { ...usual, ...details };
  // Needs the merged plan, because `deals`, `mode` and `scoreType` often come from `usual` alone.
  // For match 101 the text starts with "共2轮，每轮1局。" and ends with its own "满16人开赛。".
  return { ...plan, rule: courseOf(plan) + plan.rule };
}

/**
 * The prizes `[1, …], [2, …], [4, …]` cover place 1, place 2 and places 3 to 4, so the `last`
 * numbers have to rise. Rule texts repeat by hand what `begins` says, such as "每10分钟" for
 * `everyMinutes: 10`: change both together. The tests also demand of the hot offers that one
 * begins when full, one within 15 minutes, one at 20:00, and that a team match is among those that
 * begin soon.
 */
export const offers: Offer[] = [
  {
    begins: "when full",
    zone: WELFARE,
    isHot: true,
    plan: planWith({
      matchId: 101,
      name: "新手快赛",
      least: 16,
      most: 16,
      robots: 6,
      rounds: 2,
      awards: awards([1, gold(20_000)], [2, gold(10_000)], [4, gold(5000)]),
      rule: "满16人开赛。",
    }),
  },
  {
    begins: { everyMinutes: 10 },
    zone: WELFARE,
    isHot: true,
    plan: planWith({
      matchId: 102,
      name: "天天福利赛",
      most: 64,
      robots: 44,
      rounds: 3,
      awards: awards([1, gold(30_000)], [2, gold(20_000)], [3, gold(10_000)], [16, points(50)]),
      rule: "每10分钟开赛一场。",
    }),
  },
  {
    begins: { everyMinutes: 20 },
    zone: WELFARE,
    plan: planWith({
      matchId: 103,
      name: "看视频抢钻石",
      most: 32,
      robots: 20,
      rounds: 2,
      ticket: Sign_VideoAD_ID,
      awards: awards([1, diamonds(60)], [2, diamonds(30)], [3, diamonds(10)], [8, gold(3000)]),
      rule: "观看一段视频即可报名。",
    }),
  },
  {
    begins: { everyMinutes: 15 },
    zone: WELFARE,
    plan: planWith({
      matchId: 104,
      name: "同步积分赛",
      scoreType: EMatchScoreType.eBaseScore,
      most: 16,
      robots: 12,
      rounds: 2,
      deals: 2,
      dealsTogether: true,
      basePoint: 1,
      awards: awards([1, gold(20_000)], [2, gold(10_000)], [4, gold(5000)]),
      rule: "各桌同时开始每副牌。胜方得分为底分乘以倍数：双下4倍，一三游2倍，一四游1倍。每15分钟开赛一场。",
    }),
  },
  {
    begins: { everyMinutes: 20 },
    zone: WELFARE,
    plan: planWith({
      matchId: 105,
      name: "团团转积分赛",
      playType: EGuandanPlayType.eGdTurnRound,
      most: 32,
      robots: 20,
      rounds: 1,
      deals: 3,
      awards: awards([1, gold(20_000)], [2, gold(10_000)], [4, gold(5000)]),
      rule: "每副牌翻牌定搭档，各自积分。每20分钟开赛一场。",
    }),
  },
  {
    begins: { hour: 20 },
    zone: PRIZES,
    isHot: true,
    plan: planWith({
      ...tickets(2),
      matchId: 201,
      isForRegulars: true,
      type: EMatchType.eESport,
      name: "每晚冠军赛",
      watermark: "冠军赛 头奖500钻石",
      most: 128,
      robots: 96,
      rounds: 4,
      deals: 2,
      awards: awards(
        [1, diamonds(500)],
        [2, diamonds(200)],
        [3, diamonds(100)],
        [16, gold(50_000)],
        [32, gold(10_000)],
      ),
      rule: `每晚八点开赛。${ONCE_REGULAR}即可报名。`,
    }),
  },
  {
    begins: { everyMinutes: 30 },
    zone: PRIZES,
    plan: planWith({
      ...tickets(1),
      matchId: 202,
      type: EMatchType.eESport,
      name: "金币淘汰赛",
      mode: EMatchMode.eElimination,
      most: 32,
      robots: 24,
      rounds: 3,
      awards: awards([1, gold(100_000)], [2, gold(50_000)], [4, gold(20_000)], [8, points(200)]),
      rule: "半点、整点开赛。",
    }),
  },
  {
    begins: { everyMinutes: 15 },
    zone: TEAMS,
    isHot: true,
    plan: planWith({
      matchId: 301,
      signType: EMatchSignType.eTeam,
      name: "双人福利赛",
      most: 32,
      robots: 24,
      rounds: 3,
      awards: awards([1, gold(20_000)], [2, gold(10_000)], [4, gold(5000)], [8, pieces(5)]),
      rule: "两人一队，每15分钟开赛一场。奖励发给队中每位选手。",
    }),
  },
  {
    begins: { hour: 21 },
    zone: TEAMS,
    plan: planWith({
      ...tickets(1),
      matchId: 302,
      isForRegulars: true,
      signType: EMatchSignType.eTeam,
      name: "双人争霸赛",
      most: 64,
      robots: 48,
      rounds: 4,
      deals: 2,
      awards: awards([1, diamonds(200)], [2, diamonds(100)], [4, gold(50_000)]),
      rule: `两人一队，每晚九点开赛。奖励发给队中每位选手。${ONCE_REGULAR}即可报名。`,
    }),
  },
];

/** On which the players of all matches of a type are ranked. */
export interface Board {
  /**
   * Tells the boards apart: ten times the match type plus the period's `topType`.
   */
  topId: number;
  topType: EMatchRankType;
  matchType: EMatchType;
  /**
   * Names the period only, such as "日榜"; `boardLetter` puts the kind of match before it.
   */
  name: string;
  awards: Award[];
}

/**
 * Both kinds of match share these entries, and the spread in `boards` copies only the outer
 * object: the `awards` arrays stay the same ones, so changing one in place would change it for
 * both.
 */
const periods = [
  {
    topType: EMatchRankType.eDay,
    name: "日榜",
    awards: awards([1, gold(20_000)], [2, gold(10_000)], [3, gold(5000)], [10, gold(2000)]),
  },
  {
    topType: EMatchRankType.eWeek,
    name: "周榜",
    awards: awards([1, diamonds(100)], [2, diamonds(50)], [3, diamonds(20)], [10, gold(10_000)]),
  },
  {
    topType: EMatchRankType.eMonth,
    name: "月榜",
    awards: awards([1, diamonds(500)], [2, diamonds(200)], [3, diamonds(100)], [10, gold(50_000)]),
  },
];

/**
 * Partial because only these two types have boards. A type that is added to `boards` needs its
 * name here too, or its letters would read "undefined" in that spot.
 */
const boardKinds: Partial<Record<EMatchType, string>> = {
  [EMatchType.eInstMatch]: "福利赛",
  [EMatchType.eESport]: "大奖赛",
};

/**
 * Gives six boards, the three periods of the first type before those of the second. A match type 2
 * with a `topType` of 3 would get 23; the ids stay distinct as long as every `topType` is below
 * 10.
 */
export const boards: Board[] = [EMatchType.eInstMatch, EMatchType.eESport].flatMap((matchType) =>
  periods.map((period) => ({ ...period, matchType, topId: 10 * matchType + period.topType })),
);

/**
 * Shown to players as a promise, so it has to change along with the order in which boards are
 * ranked: match points first, then level difference, then levels gained.
 */
export const boardRule =
  "每场比赛结束后，所得场分、升级数和对手级差分计入当日、当周和当月的排行榜。场分高者在前；场分相同时，依次比较级差分和升级数。榜单截止后，奖励通过邮件发放。";

/** With which a prize comes; `day` is the last one that counted. */
export const boardLetter = (
  { matchType, name }: Board,
  day: string,
  rank: number,
  prize: Award["prize"],
): Letter => ({
  subject: "排行榜奖励",
  content: `亲爱的玩家：\n恭喜您在截止${day}的${boardKinds[matchType]}${name}中获得第${rank}名，奖励请查收附件。`,
  signature: "掼蛋运营团队",
  goods: [{ item: prize.magicInfo.magicID, count: prize.count }],
});

/** For who has built a match that isn't played. */
export const calledOffLetter = (name: string, why: string): Letter => ({
  subject: "您创建的比赛已取消",
  content: `亲爱的玩家：\n您创建的比赛“${name}”${why}，系统已将它取消。欢迎您再次创建比赛。`,
  signature: "掼蛋运营团队",
});

/** Monday. */
export const weekStart = 1;

/** What the pictures of a match show: that of its zone. */
export const iconOf = (matchId: number) => {
  // Undefined for an id that isn't among the offers. The search below then matches no zone, and
  // the result is undefined instead of an error.
  const offer = offers.find(({ plan }) => plan.matchId === matchId);
  // Match 201, for example, lies in zone 2, whose icon is "prize".
  return zones.find(({ matchZoneID }) => matchZoneID === offer?.zone)?.icon;
};

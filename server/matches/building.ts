import {
  EMatchMode,
  EMatchScoreType,
  EMatchSignType,
  EMatchType,
  LONGEST_MATCH_NAME,
  MATCH_SIZES,
  MOST_DAYS_AHEAD,
  MOST_DEALS,
  MOST_ROUNDS,
  RESTS,
} from "../../src/wire/matches";
import type { ReqCreateMatch } from "../../src/wire/messages";
import { readable } from "../../src/wire/names";
import { DAY_MS } from "../days";
import type { Plan } from "./Contest";
import { courseOf } from "./courseOf";

/** A match needs a table at least. */
const LEAST = 4;

const choices: Partial<Record<keyof ReqCreateMatch, readonly number[]>> = {
  matchMode: Object.values(EMatchMode),
  signType: [EMatchSignType.eSingle, EMatchSignType.eTeam],
  maxPlayer: MATCH_SIZES,
  round: upTo(MOST_ROUNDS),
  play: upTo(MOST_DEALS),
  individual: [0, 1],
  tributeLimit: [0, 1],
};

/** Why a player can't build such a match; nothing when he can. */
export function whyNot(wish: ReqCreateMatch, now: number): string | undefined {
  const name = readable(wish.matchName);
  if (!name) return "请输入比赛名称~";
  if (name.length > LONGEST_MATCH_NAME) return `比赛名称长度不能超过${LONGEST_MATCH_NAME}个字符`;
  if (!/^\d{6}$/.test(wish.pwd)) return "请输入6位数字密码";
  if (wish.beginTime <= now) return "开赛时间已过，请重新选择";
  if (wish.beginTime > now + (MOST_DAYS_AHEAD + 1) * DAY_MS) return `只能创建${MOST_DAYS_AHEAD}天内的比赛`;
  const isKnown = Object.entries(choices).every(([field, values]) =>
    values.includes(wish[field as keyof typeof choices] as number),
  );
  return isKnown && wish.roundRest.every((rest) => !rest || RESTS.includes(rest))
    ? undefined
    : "没有这样的比赛";
}

export function planOf(wish: ReqCreateMatch, builder: number, matchId: number): Plan {
  const course = { rounds: wish.round, deals: wish.play, mode: wish.matchMode as EMatchMode };
  const rests = wish.roundRest.slice(0, course.rounds - 1);
  const breaks = rests.map((rest, i) => (rest ? `第${i + 1}轮结束后休息${rest}分钟。` : ""));
  return {
    ...course,
    matchId,
    name: readable(wish.matchName),
    type: EMatchType.eSelfBuild,
    signType: wish.signType as EMatchSignType,
    scoreType: EMatchScoreType.eRoundScore,
    most: wish.maxPlayer,
    least: LEAST,
    robots: 0,
    ticket: 0,
    tickets: 0,
    awards: [],
    rule: courseOf(course) + breaks.join(""),
    isAnonymous: !wish.individual,
    builder: { id: builder, password: wish.pwd, rests, tributeLimit: wish.tributeLimit },
  };
}

function upTo(most: number): number[] {
  return Array.from({ length: most }, (_, i) => i + 1);
}

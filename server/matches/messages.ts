import type { MessageInitShape } from "@bufbuild/protobuf";
import { DEALS_TOGETHER, EMatchBeginType, EMatchStatus } from "../../src/wire/matches";
import {
  type GDZVMatchInfoSchema,
  RspGDZVMatchListSchema,
  type RspInstMatchDetailSchema,
} from "../../src/wire/messages";
import { EGameWinType } from "../../src/wire/table";
import type { Clock } from "../Clock";
import { DAY_MS } from "../days";
import { type Amount, gold } from "../goods/catalogue";
import type { Player } from "../players/Player";
import { type Contest, countOf, entryOf } from "./Contest";
import type { Award } from "./Plan";
import { hasDealsLeft } from "./play/Play";
import { teamOf } from "./teams";

const statuses = {
  gathers: EMatchStatus.eOpen,
  plays: EMatchStatus.eRunning,
  over: EMatchStatus.eFinished,
} as const;

/** A match as one of the players sees it. */
function matchMessage(
  contest: Contest,
  seenBy: number,
  clock: Clock,
): MessageInitShape<typeof GDZVMatchInfoSchema> {
  const { plan, begins = 0 } = contest;
  const { builder, ticket, tickets } = plan;
  const own = contest.play?.contenders.find(({ members }) => members.includes(seenBy));
  const isIn = !!own && own.place === undefined;
  // Nobody knows how long the deals will take: as long as it isn't over the end lies ahead.
  const endTime = contest.ended ?? clock.now() + DAY_MS;
  return {
    matchId: plan.matchId,
    matchName: plan.name,
    matchType: plan.type,
    matchAdaptId: 1,
    matchRule: plan.rule,
    watermark: plan.watermark,
    matchMode: plan.mode,
    matchStatus: statuses[contest.stage],
    awardName: plan.awards[0] ? nameOf(plan.awards[0].prize) : "",
    signType: plan.signType,
    scoreType: plan.scoreType,
    beginType: begins ? EMatchBeginType.eSpecifyTime : EMatchBeginType.eSpecifyNum,
    beginTime: begins,
    endTime,
    signEndTime: contest.closes ?? (begins || endTime),
    ticketId: ticket,
    ticketCount: tickets,
    instMatchId: isIn ? contest.id : 0,
    // The way back is open all the time: other tables may still play, and his own as well.
    inRoundBreak: Number(isIn),
    playing: Number(!!contest.play && hasDealsLeft(contest.play, plan, seenBy)),
    rankNo: own?.place,
    mySign: Number(!!entryOf(contest, seenBy)),
    signTeamCount: countOf(contest, clock),
    maxPlayerCount: plan.most,
    teamCount: plan.least,
    roundCount: plan.rounds,
    playCount: plan.deals,
    playType: plan.playType,
    shuffle: plan.dealsTogether ? DEALS_TOGETHER : 0,
    individual: Number(!plan.isAnonymous),
    creator: builder?.id ?? 0,
    matchPwd: builder?.id === seenBy ? builder.password : "",
  };
}

interface ListKind {
  matchType?: number;
  listType?: number;
  /** What the request said. */
  Param1: string;
  startNo?: number;
}

export function sendList(player: Player, kind: ListKind, contests: readonly Contest[], clock: Clock) {
  const matchInfo = contests.map((contest) => matchMessage(contest, player.id, clock));
  player.send(RspGDZVMatchListSchema, { ...kind, matchInfo });
}

/** The same with all that it brings, and why it is shut to the player, if it is. */
export const detailMessage = (
  contest: Contest,
  player: Player,
  clock: Clock,
  whyNotYet?: string,
): MessageInitShape<typeof RspInstMatchDetailSchema> => ({
  matchInfo: matchMessage(contest, player.id, clock),
  awards: contest.plan.awards.map((award, at, awards) => ({
    ...awardMessage(award),
    awardDesc: isNew(award, awards.slice(0, at)) ? award.prize.magicInfo.magicDesc : "",
  })),
  teamNo: teamOf(contest, player.id)?.no,
  adWatch: Number(contest.watched.includes(player.id)),
  winType: EGameWinType.eNormal,
  ticketCount: contest.plan.tickets,
  whyNotYet,
});

/** What else than gold there is to win is explained once. */
const isNew = ({ prize }: Award, before: readonly Award[]) =>
  [gold(0), ...before.map(({ prize }) => prize)].every(
    ({ magicInfo }) => magicInfo.magicID !== prize.magicInfo.magicID,
  );

const awardMessage = ({ first, last, prize }: Award) => ({
  beginRankNo: first,
  endRankNo: last,
  awardName: nameOf(prize),
  awardId: prize.magicInfo.magicID,
});

/** Such as "2万金币". */
export const nameOf = ({ count, magicInfo }: Amount) =>
  `${count % 10_000 ? count : `${count / 10_000}万`}${magicInfo.magicName}`;

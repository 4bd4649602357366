import { EInstMatchReqType, EMatchListType, EMatchType, faultOfMatch } from "../../src/wire/matches";
import {
  ReqCreateMatchSchema,
  type ReqInstMatchData,
  ReqInstMatchDataSchema,
  RspInstMatchDetailSchema,
} from "../../src/wire/messages";
import { on } from "../answers/handler";
import { done, type Outcome, refused } from "../answers/outcome";
import type { Player } from "../players/Player";
import { passesForHouse } from "../players/passesForHouse";
import type { Services } from "../Services";
import { planOf } from "./building";
import { type Contest, entryOf } from "./Contest";
import { detailMessage, sendList } from "./messages";
import { pageOf } from "./pageOf";

const Req = EInstMatchReqType;
const List = EMatchListType;

/** Of what a search finds. */
const MOST_FOUND = 50;

/** So many that have not begun yet. */
const MOST_BUILT = 5;

/** The ids by which players tell each other of their matches have six digits. */
const FIRST_ID = 200_000;

const isBuilder = ({ id }: Player, { plan }: Contest) => plan.builder?.id === id;
const concerns = (contest: Contest, player: Player) =>
  isBuilder(player, contest) || !!entryOf(contest, player.id);

/** Everybody's matches and the player's own, in pages or by a search. */
const lists = [
  { request: Req.eSBMatchList, listType: List.eSBMatchList, isOwn: false, find: pageOf },
  { request: Req.eMySBMatchList, listType: List.eMySBMatchList, isOwn: true, find: pageOf },
  { request: Req.eSBSearchMatchList, listType: List.eSBSearchResult, isOwn: false, find: search },
  { request: Req.eMySBSearchMatchList, listType: List.eMySBSearchResult, isOwn: true, find: search },
];

/** The matches that players build for each other. */
export const builtMatchAnswers = [
  on(ReqCreateMatchSchema, (player, wish, { clock, matches, store }) => {
    const fault = faultOfMatch(wish, clock.now());
    if (fault) return refused(fault);
    if (passesForHouse(wish.matchName)) return refused("比赛名称包含不可用的词，请换一个");
    const waiting = matches.built().filter((other) => other.stage === "gathers" && isBuilder(player, other));
    if (waiting.length >= MOST_BUILT) {
      return refused(`您已创建${MOST_BUILT}场未开始的比赛，请稍后再试`);
    }
    const matchId = FIRST_ID + store.nextNumber("built matches");
    const contest = matches.open(planOf(wish, player.id, matchId), wish.beginTime);
    player.send(RspInstMatchDetailSchema, detailMessage(contest, player, clock));
  }),

  ...lists.map(({ request, listType, isOwn, find }) =>
    on(ReqInstMatchDataSchema, request, (player, wanted, { matches, clock }) => {
      const listed = matches.built().filter((contest) => !isOwn || concerns(contest, player));
      const { Param1, startNo } = wanted;
      const kind = { matchType: EMatchType.eSelfBuild, listType, Param1, startNo };
      sendList(player, kind, find(listed, wanted), clock);
    }),
  ),

  on(ReqInstMatchDataSchema, Req.eSBMatchDismiss, asBuilder(dismiss)),
  on(ReqInstMatchDataSchema, Req.eSBMatchStopSignUp, asBuilder(stopSignUp)),
  on(ReqInstMatchDataSchema, Req.eSBMatchResumeSignUp, asBuilder(resumeSignUp)),
];

/** Those with this id, or with these words in their names. */
function search(contests: readonly Contest[], { Param1 }: ReqInstMatchData) {
  const wanted = Param1.trim().toLowerCase();
  const found = contests.filter(
    ({ plan }) => String(plan.matchId) === wanted || plan.name.toLowerCase().includes(wanted),
  );
  return wanted ? found.slice(0, MOST_FOUND) : [];
}

/** Only he may do it who has built the match, and only until it begins. */
function asBuilder(act: (contest: Contest, services: Services) => Outcome | undefined) {
  return (player: Player, { matchId }: ReqInstMatchData, services: Services) => {
    const contest = services.matches.find(matchId);
    if (!contest || !isBuilder(player, contest)) return refused("只有创建者可以操作");
    return contest.stage === "gathers" ? act(contest, services) : refused("比赛已经开始");
  };
}

function dismiss(contest: Contest, { matches }: Services) {
  matches.remove(contest);
  matches.tellGone(contest, `比赛“${contest.plan.name}”已被创建者解散`);
  return undefined;
}

function stopSignUp(contest: Contest, { matches, clock }: Services) {
  contest.closes = clock.now();
  matches.changed(contest);
  return done("已截止报名");
}

function resumeSignUp(contest: Contest, { matches }: Services) {
  delete contest.closes;
  matches.changed(contest);
  return done("已恢复报名");
}

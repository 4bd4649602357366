/*
 * Lets players build matches, find them in lists and searches, and, as builders, close, reopen or
 * dismiss them. A wish is checked, compared with what the player already has waiting, and then
 * opened as a contest under a new number. The lists differ just in whose matches they cover and in
 * how they pick from them, so one handler serves them all and notes what it has shown for later
 * counts. The builder's actions share one check of who asks and whether the match has begun.
 */
import { isDeepStrictEqual } from "node:util";
import { EInstMatchReqType, EMatchListType, EMatchType, faultOfMatch } from "../../src/wire/matches";
import {
  type ReqCreateMatch,
  ReqCreateMatchSchema,
  type ReqInstMatchData,
  ReqInstMatchDataSchema,
} from "../../src/wire/messages";
import { on } from "../answers/handler";
import { done, type Outcome, refused, tooOften } from "../answers/outcome";
import type { Player } from "../players/Player";
import { passesForHouse } from "../players/passesForHouse";
import type { Services } from "../Services";
import { BuiltList } from "./BuiltList";
import { planOf } from "./building";
import { type Contest, entryOf } from "./Contest";
import { sendList } from "./messages";
import { noteShown } from "./shown";

const Req = EInstMatchReqType;
const List = EMatchListType;

/** Of what a search finds. */
const MOST_FOUND = 50;

/** So many that have not begun yet. */
const MOST_BUILT = 5;

/** The ids by which players tell each other of their matches have six digits. */
const FIRST_ID = 200_000;

/**
 * A match without a builder has no id to compare, so it belongs to nobody.
 */
const isBuilder = ({ id }: Player, { plan }: Contest) => plan.builder?.id === id;
/**
 * Among a player's own are also the built matches he has signed up for, though he can't manage
 * those.
 */
const isOwn = (player: Player, contest: Contest) =>
  isBuilder(player, contest) || (!!contest.plan.builder && !!entryOf(contest, player.id));

/** Everybody's matches and the player's own, in pages or by a search. */
const lists = [
  { request: Req.eSBMatchList, listType: List.eSBMatchList, ofAll: true, find: page },
  { request: Req.eMySBMatchList, listType: List.eMySBMatchList, ofAll: false, find: page },
  { request: Req.eSBSearchMatchList, listType: List.eSBSearchResult, ofAll: true, find: search },
  { request: Req.eMySBSearchMatchList, listType: List.eMySBSearchResult, ofAll: false, find: search },
];

/** The matches that players build for each other. */
export const builtMatchAnswers = [
  on(ReqCreateMatchSchema, (player, wish, services) => {
    const { clock, matches } = services;
    const fault = faultOfMatch(wish, clock.now());
    if (fault) return refused(fault);
    if (passesForHouse(wish.matchName)) return refused("比赛名称包含不可用的词，请换一个");
    const own = matches.concerning([player.id]).filter((contest) => isBuilder(player, contest));
    const waiting = own.filter(({ stage }) => stage === "gathers");
    // Who has lost the answer asks for the same again.
    const known = waiting.find((contest) => isAsWished(contest, wish));
    // A known match passes both limits, so a player with five waiting can still ask again for one
    // of them.
    if (!known && waiting.length >= MOST_BUILT) {
      return refused(`您已创建${MOST_BUILT}场未开始的比赛，请稍后再试`);
    }
    // Asked last, so wishes that are faulty, repeated or beyond the player's own limit don't reach
    // the shared limit.
    if (!known && !matches.building.allows(player)) return tooOften;
    const contest = known ?? build(player, wish, services);
    matches.show(contest, [player]);
  }),

  ...lists.map(({ request, listType, ofAll, find }) =>
    on(ReqInstMatchDataSchema, request, (player, wanted, { matches, clock }) => {
      const findIn = (list: BuiltList) => find(list, wanted, clock.now());
      const own = () => matches.concerning([player.id]).filter((contest) => isOwn(player, contest));
      // Everybody's matches come from the list that `matches` keeps, while a player's own are
      // gathered into a list for this one answer. Both go through the same `findIn`.
      const found = ofAll ? matches.findBuilt(findIn) : findIn(BuiltList.of(own()));
      const { Param1, startNo } = wanted;
      // The sign-up counts asked for later cover just what is noted here.
      noteShown(player, startNo, found);
      sendList(player, { matchType: EMatchType.eSelfBuild, listType, Param1, startNo }, found, clock);
    }),
  ),

  on(ReqInstMatchDataSchema, Req.eSBMatchDismiss, asBuilder(dismiss)),
  on(ReqInstMatchDataSchema, Req.eSBMatchStopSignUp, asBuilder(stopSignUp)),
  on(ReqInstMatchDataSchema, Req.eSBMatchResumeSignUp, asBuilder(resumeSignUp)),
];

/**
 * The plan is made once more from the wish with the builder and number of the existing match, so
 * just a difference in the wish can tell them apart. A match for 8 isn't the one wished for 16.
 */
const isAsWished = ({ plan, begins }: Contest, wish: ReqCreateMatch) =>
  begins === wish.beginTime && isDeepStrictEqual(plan, planOf(wish, plan.builder!.id, plan.matchId));

function build({ id }: Player, wish: ReqCreateMatch, { matches, store }: Services): Contest {
  const matchId = FIRST_ID + store.nextNumber("built matches");
  return matches.open(planOf(wish, id, matchId), wish.beginTime);
}

function page(list: BuiltList, wanted: ReqInstMatchData, now: number) {
  return list.page(wanted, now);
}

/** Those with this id, or with these words in their names. */
function search(list: BuiltList, { Param1 }: ReqInstMatchData, now: number) {
  const wanted = Param1.trim().toLowerCase();
  const fits = ({ plan }: Contest) =>
    String(plan.matchId) === wanted || plan.name.toLowerCase().includes(wanted);
  // Every name includes an empty text, so without this check a blank search would find whatever
  // there is.
  return wanted ? list.search(fits, MOST_FOUND, now) : [];
}

/** Only he may do it who has built the match, and only until it begins. */
function asBuilder(act: (contest: Contest, services: Services) => Outcome | undefined) {
  return (player: Player, { matchId }: ReqInstMatchData, services: Services) => {
    const contest = services.matches.find(matchId);
    // A match that isn't there gets the same refusal as somebody else's, so the answer doesn't
    // tell whether the number exists.
    if (!contest || !isBuilder(player, contest)) return refused("只有创建者可以操作");
    return contest.stage === "gathers" ? act(contest, services) : refused("比赛已经开始");
  };
}

function dismiss(contest: Contest, { matches }: Services) {
  // The contest is taken out first, so whoever hears of it and looks again no longer finds it; the
  // object itself still serves for the notice.
  matches.remove(contest);
  matches.tellGone(contest, `比赛“${contest.plan.name}”已被创建者解散`);
  return undefined;
}

function stopSignUp(contest: Contest, { matches, clock }: Services) {
  // The time is set before `changed` is called, so that what follows from the change sees the new
  // state; resuming keeps the same order.
  contest.closes = clock.now();
  matches.changed(contest);
  return done("已截止报名");
}

function resumeSignUp(contest: Contest, { matches }: Services) {
  // Without a closing time of its own the match is as it was before the stop.
  delete contest.closes;
  matches.changed(contest);
  return done("已恢复报名");
}

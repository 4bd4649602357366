import {
  beats,
  byPower,
  ECardNumber,
  ECardType,
  hints,
  isWild,
  recognise,
  type Strength,
} from "../../../src/rules";
import { nextTo, partnerOf, type Seat, type Top, type View } from "../deal";
import { arrange } from "./arrange";
import type { Group } from "./Group";

type Cards = readonly number[];
const PASS: Cards = [];

/** An opponent with no more cards than this must be stopped. */
const NEAR_THE_END = 10;
/** With no more plays than this left beside the bombs, a player goes for the end himself. */
const FEW_PLAYS = 4;

const isBomb = ({ type }: Strength) => type >= ECardType.eBOMB;

/** What a casual player would play; no cards to pass. */
export function choosePlay(view: View): Cards {
  const { hand, top } = view;
  const allAtOnce = recognise(hand, view, top?.play.type);
  if (allAtOnce && beats(allAtOnce, top?.play)) return hand;

  const groups = arrange(hand, view);
  if (!top) return lead(view, groups);
  return top.seat === partnerOf(view.seat)
    ? followPartner(view, top, groups)
    : followOpponent(view, top, groups);
}

/** Gets rid of weak cards, many at a time, but of nothing that would let an opponent go out. */
function lead({ seat, counts }: View, groups: readonly Group[]): Cards {
  const tame = groups.filter((group) => !isBomb(group));
  const plays = tame.length ? tame : groups;
  const lastCards = opponentsOf(seat).map((opponent) => counts[opponent]);
  const safe = plays.filter(({ size }) => !lastCards.includes(size));
  if (!safe.length) return plays.reduce((best, group) => (group.value > best.value ? group : best)).cards;

  const usefulness = ({ value, size }: Group) => value - 2 * size;
  return safe.reduce((best, group) => (usefulness(group) < usefulness(best) ? group : best)).cards;
}

/** The partner keeps the lead, unless a small play can be got rid of on a small one of his. */
function followPartner({ counts }: View, { seat, play }: Top, groups: readonly Group[]): Cards {
  if (counts[seat]! <= NEAR_THE_END / 2 || play.value >= ECardNumber.eR10) return PASS;
  const answer = cheapestOn(play, groups, (group) => !isBomb(group) && group.value <= ECardNumber.eRK);
  return answer?.cards ?? PASS;
}

function followOpponent(view: View, { play }: Top, groups: readonly Group[]): Cards {
  const tame = groups.filter((group) => !isBomb(group));
  const fewest = Math.min(
    ...opponentsOf(view.seat).map((seat) => view.counts[seat] || Number.POSITIVE_INFINITY),
  );
  const isUrgent = fewest <= NEAR_THE_END || tame.length <= FEW_PLAYS;

  const answer = cheapestOn(play, tame);
  if (answer) return isUrgent || !isWasted(answer, play) ? answer.cards : PASS;
  return breakUp(view, play, tame) ?? (isUrgent ? cheapestOn(play, groups)?.cards : undefined) ?? PASS;
}

/** Jokers are kept for high cards. */
const isWasted = (answer: Group, play: Strength) =>
  answer.value >= ECardNumber.eBlackJoker && play.value < ECardNumber.eRK;

const opponentsOf = (seat: Seat) => [nextTo(seat), partnerOf(nextTo(seat))];

function cheapestOn(play: Strength, groups: readonly Group[], suits = (_: Group) => true): Group | undefined {
  const answers = groups.filter((group) => beats(group, play) && suits(group));
  return answers.sort(byPower)[0];
}

/** An answer that tears groups apart, but neither bombs nor wild cards. */
function breakUp(view: View, play: Strength, tame: readonly Group[]): Cards | undefined {
  const cards = tame.flatMap((group) => group.cards).filter((card) => !isWild(card, view));
  const answer = hints(cards, play, view).find((other) => !isBomb(other));
  return answer?.cards.map(({ at }) => cards[at]!);
}

import {
  beats,
  ECardNumber,
  ECardType,
  type Finder,
  fullHouses,
  handOf,
  isWild,
  pairs,
  pickUp,
  plates,
  recognise,
  type Strength,
  singles,
  straights,
  threePairs,
  triples,
} from "../../../src/rules";
import { cardsToGive, nextTo, partnerOf, sideOf, type Top, type View } from "../deal";
import { arrange, type Group } from "./arrange";

const isBomb = ({ type }: Strength) => type >= ECardType.eBOMB;

/** What a casual player would play from what he sees; nothing to pass. */
export function chooseCards(view: View): readonly number[] {
  const { hand, top } = view;
  const allAtOnce = recognise(hand, view, top?.play.type);
  if (allAtOnce && beats(allAtOnce, top?.play)) return hand;
  const groups = arrange(hand, view);
  return top ? follow(view, top, groups) : lead(view, groups);
}

/** What a casual player would miss least of the cards that he may give as tribute, or in return for one. */
export function chooseGift(view: View): number {
  const choices = cardsToGive(view);
  const groups = arrange(view.hand, view).sort((a, b) => a.size - b.size || a.value - b.value);
  return groups.flatMap(({ cards }) => cards).find((card) => choices.includes(card))!;
}

/** Weak cards first, many at a time, and nothing that lets a player finish who is about to. */
function lead(view: View, groups: readonly Group[]): readonly number[] {
  const plays = groups.some((group) => !isBomb(group)) ? groups.filter((group) => !isBomb(group)) : groups;
  const lastCards = view.counts[nextTo(view.seat)]!;
  const safe = plays.filter(({ size }) => size !== lastCards);
  const choice = safe.length ? safe : plays;
  const byUse = (a: Group, b: Group) => useOf(a) - useOf(b);
  return (safe.length ? choice.toSorted(byUse) : choice.toSorted((a, b) => b.value - a.value))[0]!.cards;
}

/** What a group is good for later on: strong ones win a trick, small ones are hard to get rid of. */
const useOf = ({ value, size }: Group) => value - size;

function follow(view: View, top: Top, groups: readonly Group[]): readonly number[] {
  const ready = groups
    .filter((group) => beats(group, top.play))
    .sort((a, b) => a.size - b.size || a.value - b.value);
  const answer = ready.find((group) => !isBomb(group));
  if (top.seat === partnerOf(view.seat)) return answer && helpsPartner(view, top, answer) ? answer.cards : [];
  return (
    (answer ?? breakUp(view, top) ?? (isDangerous(view, top, groups) ? ready.find(isBomb) : undefined))
      ?.cards ?? []
  );
}

/** A small play of the partner's may be topped by another small one, to get rid of it. */
const helpsPartner = ({ counts }: View, { seat, play }: Top, answer: Group) =>
  counts[seat]! > 5 && play.value <= ECardNumber.eR9 && answer.value <= ECardNumber.eRK;

/** Whether it is time for a bomb: an opponent comes close to the end, or the own hand does. */
function isDangerous({ counts, seat }: View, top: Top, groups: readonly Group[]): boolean {
  const least = Math.min(...counts.filter((count, other) => sideOf(other) !== sideOf(seat) && count > 0));
  return least <= 10 || groups.length <= 5 || (top.play.size >= 5 && top.play.value >= ECardNumber.eRQ);
}

const FINDERS: Partial<Record<ECardType, Finder>> = {
  [ECardType.eONE]: singles,
  [ECardType.ePAIR]: pairs,
  [ECardType.eTHREE]: triples,
  [ECardType.ePAIRS]: threePairs,
  [ECardType.eTHREES]: plates,
  [ECardType.eTHREE_PAIR]: fullHouses,
  [ECardType.eSEQ]: straights,
};

/** An answer that costs a pair or a run, but no bomb and no wild card. */
function breakUp(view: View, top: Top): { cards: readonly number[] } | undefined {
  const tame = view.hand.filter((card) => !isWild(card, view));
  const plays = FINDERS[top.play.type]?.(handOf(pickUp(tame, view), view)) ?? [];
  const play = plays.find((play) => beats(play, top.play) && !isBomb(play));
  return play && { cards: play.cards.map(({ at }) => tame[at]!) };
}

import { beats, type Play, recognise } from "../../../src/rules";
import { multipleOf } from "../rules";
import type { Deal } from "./Deal";
import { without } from "./hand";
import { nextTo, partnerOf, SEATS, type Seat } from "./seats";

/** What came of a player's turn. */
export interface Turn {
  seat: Seat;
  /** Nothing for a pass. */
  play: Play | undefined;
  /** The cards as they were in the hand, in the order of the play's. */
  cards: readonly number[];
  /** What the play multiplies the stake by, if it counts. */
  multiple: number;
  /** The player's place, if these were his last cards. */
  place: number;
  /** Nobody once the deal is over. */
  next: Seat | undefined;
  /** The next player leads in place of his partner, whose last cards nobody has beaten. */
  catchesWind: boolean;
}

/** A player plays cards, or passes with none. Nothing when he may not. */
export function play(deal: Deal, seat: Seat, wanted: readonly number[]): Turn | undefined {
  if (deal.phase !== "play" || deal.turn !== seat) return undefined;
  const cards = deal.script?.shift() ?? wanted;
  return cards.length ? playCards(deal, seat, cards) : pass(deal, seat);
}

function pass(deal: Deal, seat: Seat): Turn | undefined {
  if (!deal.top) return undefined;
  const { next, catchesWind } = passTurn(deal);
  return { seat, play: undefined, cards: [], multiple: 1, place: 0, next, catchesWind };
}

function playCards(deal: Deal, seat: Seat, selected: readonly number[]): Turn | undefined {
  const left = without(deal.hands[seat]!, selected);
  const played = left && recognise(selected, deal, deal.top?.play.type);
  if (!played || !beats(played, deal.top?.play)) return undefined;

  const cards = played.cards.map(({ at }) => selected[at]!);
  const multiple = multipleOf(played, deal.rules);
  if (bombsCountOf(deal, seat)) deal.bombs *= multiple;
  deal.hands[seat] = left;
  deal.fallen.push(...cards);
  deal.top = { seat, play: played, cards };

  const place = left.length ? 0 : Math.max(...deal.places) + 1;
  deal.places[seat] = place;
  const isDecided = place === 3 || (place === 2 && deal.places[partnerOf(seat)] === 1);
  const over = isDecided || deal.script?.length === 0;
  if (over) end(deal);
  return {
    seat,
    play: played,
    cards,
    multiple,
    place,
    next: over ? undefined : passTurn(deal).next,
    catchesWind: false,
  };
}

/** Bombs raise the stake until somebody has finished; where the rules say so, his partner's go on to. */
function bombsCountOf({ places, rules }: Deal, seat: Seat): boolean {
  const first = places.indexOf(1);
  return first < 0 || (!!rules.bombsCountForWinners && partnerOf(first) === seat);
}

/** On to the next who still has cards. Where the way comes round to the last play, its player leads, or his partner. */
function passTurn(deal: Deal): { next: Seat; catchesWind: boolean } {
  const last = deal.top!.seat;
  const next = nextInPlay(deal, deal.turn);
  const catchesWind = next === last && deal.places[last]! > 0;
  if (next === last) deal.top = undefined;
  deal.turn = catchesWind ? partnerOf(last) : next;
  return { next: deal.turn, catchesWind };
}

/** Who comes after a seat and still has cards, or has made the play to beat. */
export function nextInPlay({ places, top }: Deal, seat: Seat): Seat {
  let next = nextTo(seat);
  while (places[next] && next !== top?.seat) next = nextTo(next);
  return next;
}

/** Who has fewer cards left takes the better of the last places. */
function end(deal: Deal) {
  const { places, hands } = deal;
  const left = SEATS.filter((seat) => !places[seat]).sort((a, b) => hands[a]!.length - hands[b]!.length);
  for (const seat of left) places[seat] = Math.max(...places) + 1;
  deal.phase = "over";
}

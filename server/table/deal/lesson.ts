import { DECK, ECardNumber, rankOf } from "../../../src/rules";
import type { Random } from "../../random";
import type { Deal } from "./Deal";
import { without } from "./hand";
import { type Series, startDeal } from "./Series";
import { SEATS, type Seat, stepsFrom } from "./seats";

const { eR2, eR3, eR4, eR5, eR6, eR7, eR8, eR10, eRJ, eRQ } = ECardNumber;

/** One card of each kind, then the others. */
const PACK = [0, 1].flatMap((deck) => DECK.filter((_, i) => i % 2 === deck));

/** So many cards of each rank. */
const take = (count: number, ...ranks: readonly number[]) =>
  ranks.flatMap((rank) => PACK.filter((card) => rankOf(card) === rank).slice(0, count));
const PASS: readonly number[] = [];

/** What is played, in turn, from the player who learns to his last cards. He has time to see each bomb. */
const COURSE = [
  ...[take(2, eR7), take(6, eR6), PASS, PASS],
  ...[take(7, eR10), take(4, eRJ, eRQ), PASS, PASS],
  ...[take(4, eR3, eR4, eR5), PASS, PASS, PASS],
  take(2, eR8),
];

const playedBy = (steps: number) => COURSE.filter((_, i) => i % SEATS.length === steps).flat();

/** Shows a player what consecutive bombs can do. He leads; everybody has as many cards as he. */
export function dealLesson(series: Series, learner: Seat, random: Random): Deal {
  const size = playedBy(0).length;
  const rest = without(DECK, COURSE.flat())!;
  const hands = SEATS.map((seat) => {
    const cards = playedBy(stepsFrom(learner, seat));
    return [...cards, ...rest.splice(0, size - cards.length)];
  });
  const script = [...COURSE];
  return { ...startDeal(series, false, random), level: eR2, hands, fallen: rest, turn: learner, script };
}

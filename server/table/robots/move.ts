import type { Random } from "../../random";
import { type Deal, double, give, mustMove, play, type Seat, type View, viewOf } from "../deal";
import { chooseGift } from "./chooseGift";
import { choosePlay } from "./choosePlay";

/** One robot in so many doubles. Like everybody else it doesn't know its cards yet. */
const BOLD = 5;

/** Whom a robot tells its move: a table that tells the others, or just a deal. */
interface Moves {
  double(seat: Seat, yes: boolean): unknown;
  give(seat: Seat, card: number): unknown;
  play(seat: Seat, cards: readonly number[]): unknown;
}

export function move(view: View, moves: Moves, random: Random) {
  const { phase, seat } = view;
  if (phase === "doubling") return moves.double(seat, random() < 1 / BOLD);
  if (phase === "play") return moves.play(seat, choosePlay(view));
  return moves.give(seat, chooseGift(view));
}

/** Four robots play a deal to its end, or make so many moves. Returns how many it were. */
export function playOut(deal: Deal, random: Random, most = Number.POSITIVE_INFINITY): number {
  const moves: Moves = {
    double: (seat, yes) => double(deal, seat, yes),
    give: (seat, card) => give(deal, seat, card),
    play: (seat, cards) => play(deal, seat, cards),
  };
  for (let made = 0; ; made++) {
    const [mover] = mustMove(deal);
    if (mover === undefined || made >= most) return made;
    const view = viewOf(deal, mover);
    if (!move(view, moves, random))
      throw new Error(`A robot may not do what it wants: ${JSON.stringify(view)}`);
  }
}

import type { Node } from "../../engine";
import { CardFan } from "./CardFan";
import type { Fan } from "./playRows";

const MOST_ROWS = 3;

/** A hand that is laid open, in the rows in which it can be read best. */
export class OpenHand extends CardFan {
  protected override rowsFor([cards = []]: readonly Node[][], measure: (rows: readonly Node[][]) => Fan) {
    const ways = Array.from({ length: MOST_ROWS }, (_, i) => inRows(cards, i + 1));
    return ways.reduce((best, way) => (legibility(measure(way)) > legibility(measure(best)) ? way : best));
  }

  /** The cards of the last row, which may be shorter, stand below those of the others. */
  protected override roomOf(_row: readonly Node[], [first = []]: readonly Node[][]) {
    return first.length;
  }
}

function inRows(cards: readonly Node[], count: number): Node[][] {
  const length = Math.ceil(cards.length / count);
  const starts = Array.from({ length: Math.ceil(cards.length / length) }, (_, i) => i * length);
  return starts.map((start) => cards.slice(start, start + length));
}

/** Large ranks help more than suits that show as a whole. */
const legibility = ({ height, stepX }: Fan) => height * height * stepX;

import { cardOf, DECK, type DealRules, ECardSuit, hints, recognise, recogniseTable } from "../src/rules";
import type { Report } from "./report";

const HANDS = 5000;
const LEVEL = 7;
const WILD = cardOf(LEVEL, ECardSuit.eHeart);
const TAME = DECK.filter((card) => card !== WILD);

/** A low play of each type, so that a hand has most answers. */
const TABLES = [
  [],
  [0x11],
  [0x11, 0x21],
  [0x11, 0x21, 0x31],
  [0x11, 0x21, 0x12, 0x22, 0x13, 0x23],
  [0x11, 0x21, 0x31, 0x12, 0x22, 0x32],
  [0x11, 0x21, 0x31, 0x12, 0x22],
  [0x11, 0x22, 0x13, 0x14, 0x15],
  [0x11, 0x21, 0x31, 0x41],
  [0x11, 0x12, 0x13, 0x14, 0x15],
];

function randomHand(): number[] {
  const left = [...TAME];
  const drawn = Array.from({ length: 25 }, () => left.splice(Math.floor(Math.random() * left.length), 1)[0]!);
  return [...drawn, WILD, WILD];
}

/** Sorted run times in milliseconds, without the first fifth, in which the engine still compiles. */
function times(count: number, run: (i: number) => unknown): number[] {
  const all = Array.from({ length: count }, (_, i) => {
    const start = performance.now();
    run(i);
    return performance.now() - start;
  });
  return all.slice(count / 5).sort((a, b) => a - b);
}

const quantile = (sorted: number[], share: number) => sorted[Math.floor(sorted.length * share)]!;

export default async function rules(report: Report) {
  const hands = Array.from({ length: HANDS }, randomHand);
  for (const bombSequence of [false, true]) {
    const deal: DealRules = { level: LEVEL, bombSequence };
    const mode = bombSequence ? ", consecutive bombs on" : "";
    const tables = TABLES.map((cards) => recogniseTable(cards, deal));

    const hinting = times(HANDS, (i) => hints(hands[i]!, tables[i % tables.length], deal));
    report(`all hints of a hand, median${mode}`, quantile(hinting, 0.5), "ms", 0.2);
    report(`all hints of a hand, 99th percentile${mode}`, quantile(hinting, 0.99), "ms", 1);

    // What a finger drags over: the cards of real plays, and ever longer pieces of a hand.
    const selections = hands.map((hand, i) => {
      const play = i % 2 ? hints(hand, tables[i % tables.length], deal).at(-1) : undefined;
      return play ? play.cards.map(({ at }) => hand[at]!) : hand.slice(0, 1 + (i % 27));
    });
    const recognising = times(HANDS, (i) => recognise(selections[i]!, deal));
    report(`recognising a selection, 99th percentile${mode}`, quantile(recognising, 0.99) * 1000, "µs", 20);
  }
}

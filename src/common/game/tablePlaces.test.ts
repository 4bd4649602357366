/*
 * Proves for many shapes of screen that the boxes from tablePlaces stay on the screen, are not too
 * small and don't cover each other. For each width it builds moments from phase, hand height and
 * row step, collects the boxes that can be seen together, and compares them pair by pair. Faults
 * are gathered first and asserted at the end, so one run shows them all.
 */
import { expect, test } from "vitest";
import type { Box } from "../../engine";
import { boxAround, overlap } from "../../engine/space";
import { type SeatPlaces, type TableMoment, type TablePhase, tablePlaces } from "./tablePlaces";

/**
 * Sums of scaled sizes are seldom exact, so a smaller overlap or overhang doesn't count.
 */
const ROUNDING = 0.1;

/**
 * Written out by hand: the compiler doesn't notice when a new phase is missing here, and it would
 * go untested.
 */
const PHASES: readonly TablePhase[] = [
  ...(["wait", "trust", "watch", "over", "next"] as const),
  ...(["turn", "mustPass", "double", "tribute", "turnedCard"] as const),
];

const isEnd = (phase: TablePhase) => phase === "over" || phase === "next";

/** Each phase with low and high hands, with big letters too. Only one team still holds cards at the end. */
const momentsAt = (width: number, corner: number): TableMoment[] =>
  PHASES.flatMap((phase) =>
    (isEnd(phase) ? [0, 1, 8] : [1, 4, 5, 6, 8, 10]).flatMap((tallest) =>
      [52, 58].map((rowStep) => {
        // A tallest of 0 at the end means that the own hand is empty, and then the opponents'
        // cards are the open ones.
        const isPartnerOpen = isEnd(phase) && tallest > 0;
        return { width, corner, phase, tallest, rowStep, isPartnerOpen };
      }),
    ),
  );

/** All that the screen may hold at once, when everybody has played or when nobody has. */
function seenAt(moment: TableMoment, havePlayed: boolean): Record<string, Box> {
  const { width, corner = 0, phase, tallest = 0, isPartnerOpen } = moment;
  // What remains in edges is the notice and the levels, which are seen in every phase.
  const { seats, row, handTools, recorder, news, tools, ...edges } = tablePlaces(moment);
  const isOver = isEnd(phase);
  const inField = ({ play, mark, shown }: SeatPlaces) => {
    if (havePlayed) return { play };
    return isOver || phase === "turnedCard" ? { shown } : { mark, shown };
  };
  // A false entry, such as the device without a corner, yields no boxes when the entries are
  // flattened below.
  const things = {
    row,
    tools,
    device: corner > 0 && { button: { x: width - corner, y: 662, width: corner, height: 88 } },
    edges: {
      ...edges,
      ...(!isOver && { news }),
      ...(!isOver && phase !== "watch" && { handTools, recorder }),
    },
    ...Object.fromEntries(
      Object.entries(seats).map(([pos, places]) => {
        const { seat, badge, sum, hand } = places;
        const always = { seat, badge, ...(isOver && { sum }) };
        if (pos === "0") {
          // Where he has something to choose or read, the row takes the place of his play. The
          // cancel button of "trust" stands beside it instead.
          const acts = Object.keys(row).length > 0 && phase !== "trust";
          const field = !acts ? inField(places) : phase !== "next" && { shown: places.shown };
          return ["own", { ...always, ...field, ...(tallest > 0 && { hand }) }];
        }
        // Either the partner's hand (seat 2) is open or those of seats 1 and 3, never both.
        const isOpen = isOver && (pos === "2") === isPartnerOpen;
        return [`seat ${pos}`, { ...always, ...(isOpen ? { hand } : inField(places)) }];
      }),
    ),
  };
  // Flattens to names such as "edges notice" or "own hand", on which MAY_LIE and the messages
  // rely.
  return Object.fromEntries(
    Object.entries(things).flatMap(([of, boxes]) =>
      Object.entries(boxes).map(([name, box]) => [`${of} ${name}`, box]),
    ),
  );
}

/** The recorder lies on the hand, and the player moves it. */
const MAY_LIE = new Set(["edges recorder on own hand", "own hand on edges recorder"]);

function* faultsOf(moment: TableMoment) {
  const screen = { x: 0, y: 0, width: moment.width, height: 750 };
  for (const havePlayed of [true, false]) {
    const boxes = Object.entries(seenAt(moment, havePlayed));
    for (const [i, [name, box]] of boxes.entries()) {
      if (Math.min(box.width, box.height) < 30) yield `${name} is too small`;
      if (!isInside(box, screen)) yield `${name} leaves the screen`;
      // Looking only at earlier boxes compares each pair once.
      for (const [other, below] of boxes.slice(0, i)) {
        const { width, height } = overlap(box, below);
        // Boxes that merely share an edge overlap in one direction at most, which is no fault.
        const covers = width > ROUNDING && height > ROUNDING;
        if (covers && !MAY_LIE.has(`${name} on ${other}`)) yield `${name} on ${other}`;
      }
    }
  }
}

const cornersOf = ({ x, y, width, height }: Box) => [
  { x, y },
  { x: x + width, y: y + height },
];

/**
 * Inside means that the overlap is as large as the box: one 100 wide that sticks out by 5 overlaps
 * by 95 and fails.
 */
function isInside(box: Box, outer: Box) {
  const { width, height } = overlap(box, outer);
  return box.width - width < ROUNDING && box.height - height < ROUNDING;
}

// The widths belong to a height of 750: 4:3 gives 750 × 4 / 3 = 1000.
test.each([
  ["5:4", 937.5],
  ["4:3", 1000],
  ["16:10", 1200],
  ["16:9", 1333.3],
  ["2:1", 1500],
  ["20:9", 1666.7],
  ["21:9", 1750],
  ["4:3, with a button of the device in the corner,", 1000, 70],
  ["16:9, with such a button,", 1333.3, 172],
  ["2:1, with such a button,", 1500, 172],
  ["20:9, with such a button beside a notch,", 1666.7, 250],
])("at %s nothing at the table lies on anything else, whatever happens", (_, width, corner = 0) => {
  // A fault found in several moments of a phase is kept once, with the last of them to reproduce
  // it.
  const faults = new Map<string, TableMoment>();
  for (const moment of momentsAt(width, corner)) {
    for (const fault of faultsOf(moment)) faults.set(`${moment.phase}: ${fault}`, moment);
    // The own speech may reach over seat and badge together, that of the others only over their
    // seat.
    const [own, ...others] = tablePlaces(moment).seats;
    expect(isInside(own.speech, boxAround([...cornersOf(own.seat), ...cornersOf(own.badge)]))).toBe(true);
    for (const { speech, seat } of others) expect(isInside(speech, seat)).toBe(true);
  }
  expect(Object.fromEntries(faults)).toEqual({});
});

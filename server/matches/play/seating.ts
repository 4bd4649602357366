import type { Random } from "../../random";
import { SEATS, shuffle } from "../../table/deal";

/** By their standing, the first and the last of a table play against the two between them. */
const SINGLES = [
  [0, 3],
  [1, 2],
];
const TEAMS = [[0], [1]];

/** Who plays with whom: anybody in the first round, and from then on equals. */
export function seat(
  standing: readonly number[],
  signType: number,
  round: number,
  random: Random,
): number[][][] {
  const order = round > 1 ? standing : shuffle(standing, random);
  const atATable = SEATS.length / signType;
  return Array.from({ length: Math.ceil(order.length / atATable) }, (_, no) => {
    const four = order.slice(no * atATable, (no + 1) * atATable);
    return (signType > 1 ? TEAMS : SINGLES).map((side) =>
      side.map((at) => four[at]).filter((no) => no !== undefined),
    );
  });
}

/**
 * Seats run 1 to 4 around a table, seat + 1 sitting to the right; 5 to 8 are the second table of a
 * duplicate room. Positions are counted from the player who looks: 0 self, 1 right, 2 facing, 3 left.
 */
export function toSeatId(seat: number): number {
  return seat > 0 ? ((seat - 1) % 4) + 1 : 0;
}

export const getRightSeatId = (seat: number) => toSeatId(seat + 1);
export const getFaceSeatId = (seat: number) => toSeatId(seat + 2);
export const getLeftSeatId = (seat: number) => toSeatId(seat + 3);

export const getRightPlayerPos = (pos: number) => (pos + 1) % 4;
export const getFacePlayerPos = (pos: number) => (pos + 2) % 4;
export const getLeftPlayerPos = (pos: number) => (pos + 3) % 4;

/** Where the player at `mySeat` sees the one at `seat`. */
export function getPlayerPosBySeatId(seat: number, mySeat: number): number {
  return (toSeatId(seat) - toSeatId(mySeat) + 4) % 4;
}

/** The seat that the player at `mySeat` sees at `pos`. */
export function getSeatIdByPlayerPos(pos: number, mySeat: number): number {
  return toSeatId(toSeatId(mySeat) + pos);
}

/** Which table of a room a seat stands at. Who has none sees the first. */
export const tableNoOf = (seat: number) => (seat > 4 ? 2 : 1);

/** In a duplicate room the red team sits at 1 and 3 of the first table, at 2 and 4 of the second. */
export function isRedTeam(seat: number): boolean {
  return [1, 3, 6, 8].includes(seat);
}

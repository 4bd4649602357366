/** 0 to 3 in the order of play; partners sit two apart. */
export type Seat = number;

export const SEATS: readonly Seat[] = [0, 1, 2, 3];

export const nextTo = (seat: Seat): Seat => (seat + 1) % 4;
export const partnerOf = (seat: Seat): Seat => (seat + 2) % 4;

/** How far a seat lies behind another in the order of play. */
export const stepsFrom = (from: Seat, seat: Seat): number => (seat - from + 4) % 4;

/** 0 for seats 0 and 2, 1 for the others. */
export const sideOf = (seat: Seat): number => seat % 2;

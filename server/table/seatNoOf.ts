import { SEATS, type Seat } from "./deal";
import type { House } from "./House";

/** As clients number the seats: from 1 on, and at a room's second table from 5 on. */
export const seatNoOf = ({ name }: House, seat: Seat) => (name.tableNo ?? 0) * SEATS.length + seat + 1;

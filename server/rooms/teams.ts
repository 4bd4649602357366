import { type Seat, sideOf } from "../table/deal";
import { type Room, tableNoOf } from "./Room";

/** 0 for the red team, 1 for the blue one. At the second table they have changed places. */
export const teamOf = (seat: Seat) => (sideOf(seat) + tableNoOf(seat)) % 2;

/** What the two teams of a duplicate room have won at both tables. */
export const teamScores = ({ tables }: Room): number[] =>
  [0, 1].map((team) =>
    tables
      .flatMap(({ deals }) => deals)
      .reduce((sum, { players }) => sum + players.find(({ seat }) => teamOf(seat) === team)!.won, 0),
  );

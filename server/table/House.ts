import type { DescMessage, Message, MessageInitShape } from "@bufbuild/protobuf";
import type {
  GuandanGameStartMsgSchema,
  GuandanOverPlayerSchema,
  GuandanStartPlayerSchema,
} from "../../src/wire/messages";
import type { Account } from "../accounts/Account";
import type { Player } from "../players/Player";
import type { Phase } from "./deal";
import type { PlayTypeRules } from "./rules";
import type { Sitter } from "./Sitter";
import type { Table } from "./Table";
import type { Spectator } from "./Viewer";

export type Fields<Desc extends DescMessage> = Exclude<MessageInitShape<Desc>, Message>;

/** What the start of a deal says beside the cards, and its end of each player beside his place. */
export type Terms = Fields<typeof GuandanGameStartMsgSchema>;
export type PlayerTerms = Fields<typeof GuandanStartPlayerSchema>;
export type Payout = Fields<typeof GuandanOverPlayerSchema>;

/** By what an open deal finds its house again when the server has ended: one of them. */
export interface HouseName {
  zone?: number;
  room?: number;
  /** Which of the room's tables, from 0 on. */
  tableNo?: number;
  /** A table of a match, by its number in the round. */
  contest?: { id: number; table: number };
}

/** Who runs a table: he says by which rules it plays and for what, and what becomes of a deal that is over. */
export interface House {
  readonly name: HouseName;
  readonly rules: PlayTypeRules;
  /** What a deal costs each player. */
  readonly tax: number;
  /** How long a player has for his move. */
  readonly seconds: Readonly<Record<Phase, number>>;
  /** Whether the server plays for who is late or wants it, and whether it sorts hands. It plays for all who have left. */
  readonly standsIn: boolean;
  readonly sorts: boolean;
  /** Whether players may double their stakes before they see their cards, and who of them. */
  readonly doubling: boolean;
  mayDouble(account: Account): boolean;

  /** Whether players know the others only by their seats. */
  readonly hidesNames?: boolean;

  /** Whether players may use what doubles a win. */
  readonly doublesWins?: boolean;

  terms(table: Table): Terms;
  /** What the start tells of a player beside his cards. */
  about?(sitter: Sitter): PlayerTerms;
  /** What a player has won so far, where all play for points. */
  pointsOf?(id: number): number;
  /** Where one can look on, the table of the deal that is played, or was last. */
  readonly table?: Table | undefined;
  /** Who watches the deal that the table plays. */
  spectatorsOf?(table: Table): Iterable<Spectator>;
  /** One of them looks on no more. */
  missSpectator?(player: Player): void;
  /** Something has happened at the table. */
  stir?(table: Table): void;
  /** Gives everybody what the deal has brought him, and tells it by seat. */
  payOut(table: Table): Payout[];
  /** Everybody knows how the deal has ended. */
  goOn(table: Table, payouts: readonly Payout[]): void;
  /** A deal can't go on, and these players still look at it. */
  breakOff(players: readonly Player[]): void;
}

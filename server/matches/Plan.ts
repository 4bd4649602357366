import type { EMatchMode, EMatchScoreType, EMatchSignType, EMatchType } from "../../src/wire/matches";
import type { EGuandanPlayType } from "../../src/wire/table";
import type { Amount } from "../goods/catalogue";

/** What a match is played for, and how. */
export interface Plan {
  /** By this players know the match; a new contest opens under it when the last one begins. */
  matchId: number;
  name: string;
  type: EMatchType;
  signType: EMatchSignType;
  scoreType: EMatchScoreType;
  mode: EMatchMode;
  /** How many may take part, and with how few it begins. */
  most: number;
  least: number;
  /** Robots that sign up on their own before it begins. */
  robots: number;
  /** Classic unless given. Where partners change, everybody plays for himself. */
  playType?: EGuandanPlayType;
  rounds: number;
  /** In each round. */
  deals: number;
  /** All tables wait for each other after each deal. */
  dealsTogether?: boolean;
  /** A win brings so many points for each level climbed and more; without it all wins count the same. */
  basePoint?: number;
  /** The item that an entry costs, and how many. */
  ticket: number;
  tickets: number;
  awards: Award[];
  rule: string;
  /** How it is called at its tables, if not by its name. */
  watermark?: string;
  isAnonymous: boolean;
  /** Its prizes have their price. */
  isForRegulars?: boolean;
  /** Who has built it, unless it is ours. */
  builder?: Builder;
}

/** What the places from `first` to `last` bring. */
export interface Award {
  first: number;
  last: number;
  prize: Amount;
}

export interface Builder {
  id: number;
  password: string;
  /** Minutes of rest after each round. */
  rests: number[];
  tributeLimit: number;
}

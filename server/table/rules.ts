import { ECardNumber, ECardType, type Strength } from "../../src/rules";
import { EGuandanPlayType } from "../../src/wire/table";

type ByPlace = Readonly<Record<number, number>>;

/** What ordinary Guandan leaves to those who play it. */
interface TableRules {
  /** How many levels the winners climb when the first player's partner comes second, third or last. */
  levelsWon: ByPlace;
  /** And how often each loser pays each winner the stake. */
  stakesWon: ByPlace;
  /** Who passes it has won. */
  lastLevel: number;
  /** Who fails at the last level so often starts again at 2; 0 for never. */
  triesAtLast: number;
  hasTribute: boolean;
  /** No higher card is returned for a tribute. */
  highestReturn: number;
}

/** How this house plays, unless its guests agree on something else. */
export const houseRules = {
  levelsWon: { 2: 3, 3: 2, 4: 1 },
  stakesWon: { 2: 4, 3: 2, 4: 1 },
  lastLevel: ECardNumber.eRA,
  triesAtLast: 3,
  hasTribute: true,
  highestReturn: 10,
  /** Who passes the last level needs a partner in this place or a better one. */
  partnerAtLast: 3,
  /** Losers who hold so many red jokers between them pay no tribute. */
  redJokersToResist: 2,
  /** Who doubles must have so many times the gold that the room asks for. */
  goldToDouble: 2,
  /** Cards that are not shuffled go round in runs of so many. */
  cardsInARun: 9,
} satisfies TableRules & Record<string, unknown>;

/** What a bomb multiplies the stake by. */
interface BombMultiples {
  four: number;
  five: number;
  straightFlush: number;
  /** And more. */
  six: number;
  fourJokers: number;
  consecutive: number;
}

/** How the play types differ, and where a table differs from the house. */
export interface PlayTypeRules extends Partial<TableRules> {
  /** Each side climbs from 2 to the last level, a level is drawn for every deal, it is the next one, or always 2. */
  levels: "climb" | "drawn" | "in order" | "two";
  /** The cards are shuffled, or put back as they fell, cut and dealt in runs. */
  pack: "shuffled" | "as it fell";
  /** Partners stay together and losers pay tribute, or every deal has others: by a card turned up, or in turn. */
  partners: "fixed" | "turned up" | "in turn";
  bombs?: BombMultiples;
  /** Once somebody has finished, his partner's bombs still count. */
  bombsCountForWinners?: boolean;
  bombSequence?: boolean;
}

export const playTypeRules: Readonly<Record<number, PlayTypeRules>> = {
  [EGuandanPlayType.eGdClassic]: {
    levels: "climb",
    pack: "shuffled",
    partners: "fixed",
    bombs: { four: 1, five: 1, straightFlush: 1, six: 2, fourJokers: 4, consecutive: 1 },
    bombsCountForWinners: true,
  },
  [EGuandanPlayType.eGdAnyOne]: { levels: "drawn", pack: "as it fell", partners: "fixed" },
  [EGuandanPlayType.eGdTurnRound]: { levels: "drawn", pack: "shuffled", partners: "turned up" },
  [EGuandanPlayType.eBombMultiple]: {
    levels: "drawn",
    pack: "shuffled",
    partners: "fixed",
    bombs: { four: 1, five: 2, straightFlush: 2, six: 3, fourJokers: 4, consecutive: 1 },
  },
  [EGuandanPlayType.eBombSeq]: {
    levels: "drawn",
    pack: "as it fell",
    partners: "fixed",
    bombs: { four: 1, five: 1, straightFlush: 1, six: 1, fourJokers: 2, consecutive: 4 },
    bombsCountForWinners: true,
    bombSequence: true,
  },
};

/** What is played by: the house's rules, where the table has no others. */
export const inForce = (rules: PlayTypeRules): PlayTypeRules & TableRules => ({ ...houseRules, ...rules });

/** What a play multiplies the stake by; 1 for what is no bomb. */
export function multipleOf({ type, size }: Strength, { bombs }: PlayTypeRules): number {
  if (!bombs || type < ECardType.eBOMB) return 1;
  if (type === ECardType.eFLUSH_BOMB) return bombs.straightFlush;
  if (type === ECardType.eROCKET_BOMB) return bombs.fourJokers;
  if (type > ECardType.eROCKET_BOMB) return bombs.consecutive;
  return size === 4 ? bombs.four : size === 5 ? bombs.five : bombs.six;
}

import { ECardType, type Strength } from "../../src/rules";
import { EGuandanPlayType } from "../../src/wire/enums";

/** What ordinary Guandan leaves to the house, and how this house plays. */
export const houseRules = {
  /** What the winners get for the place of the first player's partner: levels to climb, and a multiple of the stake. */
  wins: {
    2: { levels: 3, multiple: 4 },
    3: { levels: 2, multiple: 2 },
    4: { levels: 1, multiple: 1 },
  } as Readonly<Record<number, { levels: number; multiple: number }>>,
  /** Whoever plays A so often without passing it starts again at 2. */
  triesAtA: 3,
  /** The highest card that may be returned for a tribute. */
  highestReturn: 10,
  /** Doubles of a loser and a winner multiply what the one pays the other, over this. */
  doublesOver: 2,
} as const;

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

/** How the play types differ. */
export interface PlayTypeRules {
  /** Each side climbs from 2 to A, or a level is drawn for every deal. */
  levels: "climb" | "drawn";
  /** The cards are shuffled, or put back as they fell, cut and dealt in runs. */
  pack: "shuffled" | "as it fell";
  /** Partners stay together and losers pay tribute, or a card turned up finds new partners for every deal. */
  partners: "fixed" | "turned up";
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

/** What a play multiplies the stake by; 1 for what is no bomb. */
export function multipleOf({ type, size }: Strength, { bombs }: PlayTypeRules): number {
  if (!bombs || type < ECardType.eBOMB) return 1;
  if (type === ECardType.eFLUSH_BOMB) return bombs.straightFlush;
  if (type === ECardType.eROCKET_BOMB) return bombs.fourJokers;
  if (type > ECardType.eROCKET_BOMB) return bombs.consecutive;
  return size === 4 ? bombs.four : size === 5 ? bombs.five : bombs.six;
}

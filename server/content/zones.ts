import { EGameWinType, EGuandanPlayType } from "../../src/wire/enums";

export interface Zone {
  id: number;
  playType: number;
  name: string;
  /** The gold that a player may bring; a `most` of 0 is no upper bound. */
  least: number;
  most: number;
  /** What a game costs each player. */
  tax: number;
  /** The stake of one point. */
  pointBase: number;
  multiple: number;
  /** What is played for. */
  zoneWin: number;
}

/** Stakes from the beginners' room up. Each play type has these rooms. */
const stakes = [
  { name: "新手房", least: 1000, most: 50_000, tax: 100, pointBase: 200 },
  { name: "初级房", least: 50_000, most: 300_000, tax: 500, pointBase: 1000 },
  { name: "中级房", least: 300_000, most: 2_000_000, tax: 2500, pointBase: 5000 },
  { name: "高级房", least: 2_000_000, most: 0, tax: 10_000, pointBase: 20_000 },
];

/** The play types that this server deals, the first being the one that the hall starts with. */
export const playTypes = [
  { playType: EGuandanPlayType.eGdClassic, recommend: 2 },
  { playType: EGuandanPlayType.eGdAnyOne, recommend: 0 },
  { playType: EGuandanPlayType.eGdTurnRound, recommend: 0 },
  { playType: EGuandanPlayType.eBombMultiple, recommend: 1 },
];

export const zones: Zone[] = playTypes.flatMap(({ playType }) =>
  stakes.map((stake, index) => ({
    id: playType * 100 + index + 1,
    playType,
    multiple: 1,
    zoneWin: EGameWinType.eGold,
    ...stake,
  })),
);

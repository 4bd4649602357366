import { ETabMark } from "../../src/wire/hall";
import { EGameWinType, EGuandanPlayType } from "../../src/wire/table";

/** The play types that this server deals. The hall starts with the first and has an icon for most. */
export const playTypes = [
  { playType: EGuandanPlayType.eGdClassic, showOnHall: 1, recommend: ETabMark.eHot },
  { playType: EGuandanPlayType.eGdAnyOne, showOnHall: 1 },
  { playType: EGuandanPlayType.eGdTurnRound, showOnHall: 1 },
  { playType: EGuandanPlayType.eBombMultiple, showOnHall: 1 },
  { playType: EGuandanPlayType.eBombSeq, showOnHall: 0, recommend: ETabMark.eNew },
];

const shortNames: Readonly<Record<number, string>> = {
  [EGuandanPlayType.eGdClassic]: "经典",
  [EGuandanPlayType.eGdAnyOne]: "不洗牌",
  [EGuandanPlayType.eGdTurnRound]: "团团转",
  [EGuandanPlayType.eBombMultiple]: "炸弹翻倍",
  [EGuandanPlayType.eBombSeq]: "连炸",
};

/** How busy a play type is beside the classic one. */
const crowds: Readonly<Record<number, number>> = {
  [EGuandanPlayType.eGdAnyOne]: 0.79,
  [EGuandanPlayType.eGdTurnRound]: 0.31,
  [EGuandanPlayType.eBombMultiple]: 0.57,
  [EGuandanPlayType.eBombSeq]: 0.24,
};

export interface Zone {
  id: number;
  playType: number;
  name: string;
  /** The gold that a player may bring; a `most` of 0 is no upper bound. */
  least: number;
  most: number;
  /** What a game costs each player. */
  tax: number;
  /** The stake, and by how much the play type raises it from the start. */
  pointBase: number;
  multiple: number;
  /** Players may double their stakes before they see their cards. */
  doubling: boolean;
  /** How many robots wait there for somebody to play with. */
  robots: number;
  /** The room that is open to whoever has won enough here. */
  next?: Pick<Zone, "name" | "least">;
}

/** Every play type has these rooms, the lowest first. They overlap, so that nobody has to leave as soon as he may. */
const rooms = [
  { name: "新手房", least: 1000, most: 80_000, tax: 100, pointBase: 200, doubling: false, robots: 862 },
  { name: "初级房", least: 50_000, most: 500_000, tax: 500, pointBase: 1000, doubling: true, robots: 1204 },
  {
    name: "中级房",
    least: 300_000,
    most: 3_000_000,
    tax: 2500,
    pointBase: 5000,
    doubling: true,
    robots: 987,
  },
  { name: "高级房", least: 2_000_000, most: 0, tax: 10_000, pointBase: 20_000, doubling: true, robots: 305 },
];

/** A winner is advised to go to the next room when he could lose a while there. */
const RICH_ENOUGH = 1.2;

export const zones: Zone[] = playTypes.flatMap(({ playType }) =>
  rooms.map((room, index) => ({
    ...{ id: playType * 100 + index + 1, playType, multiple: 1, next: rooms[index + 1] },
    ...room,
    robots: Math.round(room.robots * (crowds[playType] ?? 1)),
  })),
);

/** Where the play type has to be told. */
export const fullNameOf = ({ playType, name }: Zone) => `${shortNames[playType]}${name}`;

/** What a deal is played for from its start. */
export const stakeOf = ({ pointBase, multiple }: Zone) => pointBase * multiple;

/** A zone as the messages tell of it. */
export const zoneInfo = ({ id, least, most, doubling, robots, next, ...zone }: Zone) => ({
  ...zone,
  zoneAdaptID: id,
  fortuneMin: least,
  fortuneMax: most,
  zoneWin: EGameWinType.eGold,
  zonePlayer: robots,
  nextGzAdviseFortune: next && RICH_ENOUGH * next.least,
  nextGzAdviseTips: next && `手气正旺！您的金币已经可以去${next.name}了，\n底分更高，赢得更多`,
});

/** Below this no room is open to a player. */
export const leastGold = Math.min(...zones.map(({ least }) => least));

/** What a player reads when a side has passed the last level, and everybody begins anew. */
export const passedTheLast = (isOwnSide: boolean) =>
  `${isOwnSide ? "我方" : "对方"}打过了A，获得全胜！双方重新从2打起`;

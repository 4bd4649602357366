import type { Season } from "../../days";
import {
  type Amount,
  amountOf,
  doubleCards,
  flowers,
  protectCards,
  recorders,
  tickets,
} from "../../goods/catalogue";

/** Gold for money, and what comes with it. Bought for diamonds, 10000 gold cost a yuan: screens say how much more it is. */
export interface Pack {
  yuan: number;
  gold: number;
  extras?: readonly Amount[];
}

/** Several packs, and all of them together for less. */
export interface Choice {
  packs: readonly Pack[];
  yuanForAll: number;
  /** How many of them a player may buy each day; any number without it. */
  timesADay?: number;
}

/** For new players: three levels, once each, for so many hours from when they have come. */
export const firstPurchase = {
  hours: 72,
  packs: [
    { yuan: 6, gold: 240_000, extras: [recorders(5), tickets(1)] },
    { yuan: 12, gold: 600_000, extras: [recorders(10), doubleCards(2)] },
    { yuan: 30, gold: 1_800_000, extras: [recorders(20), doubleCards(5), tickets(3)] },
  ] satisfies Pack[],
};

/** Takes the place of the first purchase when that is over, once each as well. */
export const surprise = {
  packs: [
    { yuan: 6, gold: 180_000, extras: [recorders(3), tickets(1)] },
    { yuan: 12, gold: 420_000, extras: [recorders(5), protectCards(1)] },
    { yuan: 68, gold: 2_720_000, extras: [recorders(20), protectCards(3), tickets(3)] },
  ] satisfies Pack[],
};

/** 每日惊喜 */
export const daily: Choice = {
  packs: [
    { yuan: 6, gold: 180_000, extras: [recorders(1)] },
    { yuan: 12, gold: 390_000, extras: [recorders(3)] },
    { yuan: 30, gold: 1_050_000, extras: [doubleCards(2)] },
  ],
  yuanForAll: 45,
  timesADay: 1,
};

/** 天降好礼 */
export const windfall: Choice = {
  packs: [
    { yuan: 12, gold: 400_000, extras: [recorders(3)] },
    { yuan: 30, gold: 1_080_000, extras: [doubleCards(2)] },
    { yuan: 68, gold: 2_650_000, extras: [protectCards(3)] },
  ],
  yuanForAll: 98,
  timesADay: 1,
};

/** For who lacks so much gold or more for the room that he wants. */
export const shortOfGold = {
  lack: 1_000_000,
  packs: [
    { yuan: 98, gold: 2_600_000, extras: [recorders(15)] },
    { yuan: 168, gold: 4_700_000, extras: [recorders(30)] },
    { yuan: 328, gold: 9_800_000, extras: [recorders(60)] },
  ],
  yuanForAll: 548,
} satisfies Choice & { lack: number };

/** The other 每日惊喜 and 天降好礼, which stand beside the month card. */
export const dailyPair: readonly Pack[] = [
  { yuan: 6, gold: 140_000, extras: [recorders(1)] },
  { yuan: 30, gold: 800_000, extras: [recorders(6)] },
];
export const windfallPair: readonly Pack[] = [
  { yuan: 12, gold: 290_000, extras: [recorders(2)] },
  { yuan: 68, gold: 1_900_000, extras: [recorders(15)] },
];

/** 限时特惠: once a week each, from Monday on. */
export const weekly: readonly Pack[] = [
  { yuan: 6, gold: 210_000 },
  { yuan: 12, gold: 460_000 },
  { yuan: 30, gold: 1_260_000 },
];

/** 节日装扮: four frames for the head, once each, or all at once with more gold. They are kept for ever. */
export const dressUp = {
  packs: [1003, 1004, 1005, 1006].map((frame): Pack & { frame: number } => ({
    frame,
    yuan: 12,
    gold: 100_000,
  })),
  yuanForAll: 40,
  goldForAll: 600_000,
};

/** 节气礼包: each pack once a year, while the season lasts. */
export interface SeasonGift extends Season {
  name: string;
  /** Both are in `art/sent/`. Behind the packs there is room for three things. */
  poster: string;
  scene: string;
  packs: readonly Pack[];
}

export const seasonGifts: readonly SeasonGift[] = [
  {
    name: "新春",
    from: "01-01",
    until: "02-28",
    poster: "poster-spring",
    scene: "season-spring",
    packs: [
      { yuan: 12, gold: 380_000, extras: [recorders(8), flowers(1)] },
      { yuan: 30, gold: 1_050_000, extras: [recorders(15), doubleCards(3)] },
      { yuan: 68, gold: 2_600_000, extras: [amountOf(1003, 1), recorders(30)] },
    ],
  },
  {
    name: "端午",
    from: "05-25",
    until: "06-30",
    poster: "poster-duanwu",
    scene: "season-duanwu",
    packs: [
      { yuan: 12, gold: 360_000, extras: [recorders(5), tickets(1)] },
      { yuan: 30, gold: 1_000_000, extras: [recorders(10), doubleCards(3)] },
      { yuan: 68, gold: 2_500_000, extras: [amountOf(1005, 1), recorders(20)] },
    ],
  },
];

import { EMagicFid } from "../../src/wire/items";
import {
  type Amount,
  amountOf,
  doubleCards,
  gold,
  protectCards,
  recorders,
  tickets,
} from "../goods/catalogue";

/** Only VIPs get them. */
const cocks = (count: number) => amountOf(EMagicFid.eFid_Gd_QCL, count);

export interface Grade {
  /** So many points lead to the next grade. Each yuan that a player pays brings 100. */
  points: number;
  /** By how much the gold is multiplied that diamonds buy. */
  exchange: number;
  /** So many more times a day a player without gold gets some. */
  relief: number;
  /** Once for everybody who has reached the grade. */
  gift: Amount[];
  /** Once for who pays so many diamonds. */
  offer?: { diamonds: number; goods: Amount[] };
}

/** The VIP grades from 1 on. */
export const grades: readonly Grade[] = [
  { points: 600, exchange: 1, relief: 1, gift: [gold(5000), recorders(1), cocks(2)] },
  { points: 1200, exchange: 1, relief: 1, gift: [gold(10_000), recorders(2), cocks(3)] },
  {
    ...{ points: 3000, exchange: 2, relief: 1, gift: [gold(20_000), recorders(3), cocks(5)] },
    offer: { diamonds: 30, goods: [gold(120_000), doubleCards(2), protectCards(1)] },
  },
  {
    ...{ points: 5000, exchange: 2, relief: 2, gift: [gold(30_000), recorders(4), cocks(5)] },
    offer: { diamonds: 45, goods: [gold(200_000), doubleCards(3), protectCards(2)] },
  },
  {
    ...{ points: 6800, exchange: 3, relief: 2, gift: [gold(50_000), recorders(5), cocks(10)] },
    offer: { diamonds: 60, goods: [gold(300_000), doubleCards(5), protectCards(3)] },
  },
  {
    ...{ points: 12_800, exchange: 3, relief: 2, gift: [gold(80_000), recorders(8), cocks(10)] },
    offer: { diamonds: 90, goods: [gold(450_000), doubleCards(8), protectCards(5)] },
  },
  {
    ...{ points: 24_800, exchange: 3, relief: 3, gift: [gold(120_000), recorders(12), cocks(15)] },
    offer: { diamonds: 150, goods: [gold(750_000), doubleCards(12), protectCards(8)] },
  },
  {
    ...{ points: 38_800, exchange: 4, relief: 3, gift: [gold(200_000), recorders(18), cocks(20)] },
    offer: { diamonds: 240, goods: [gold(1_300_000), doubleCards(18), protectCards(12)] },
  },
  {
    ...{ points: 64_800, exchange: 4, relief: 3, gift: [gold(300_000), recorders(24), cocks(25)] },
    offer: { diamonds: 360, goods: [gold(1_900_000), doubleCards(24), protectCards(16)] },
  },
  {
    ...{
      points: 88_000,
      exchange: 4,
      relief: 4,
      gift: [gold(500_000), tickets(10), recorders(30), cocks(30)],
    },
    offer: { diamonds: 600, goods: [gold(3_000_000), doubleCards(30), protectCards(20)] },
  },
  {
    ...{
      points: 168_000,
      exchange: 5,
      relief: 4,
      gift: [gold(800_000), tickets(15), recorders(40), cocks(40)],
    },
    offer: { diamonds: 980, goods: [gold(6_000_000), doubleCards(40), protectCards(30)] },
  },
  {
    ...{ points: Number.POSITIVE_INFINITY, exchange: 5, relief: 5 },
    gift: [gold(1_200_000), tickets(20), recorders(60), cocks(60)],
    offer: { diamonds: 1680, goods: [gold(11_000_000), doubleCards(60), protectCards(40)] },
  },
];

/** Whatever a player pays, his grade's privileges last for so many more days. */
export const VIP_DAYS = 30;

export interface Card {
  /** What stands for it in the bag; the catalogue says how long one lasts. */
  item: number;
  /** Its number among all that is sold for money. */
  offer: number;
  yuan: number;
  /** At once. */
  goods: readonly Amount[];
  clothes: readonly Amount[];
  /** On each day of which the player takes it. */
  daily: readonly Amount[];
}

/** What a card's holder wears. */
const [FRAME, BUBBLE, FACE, CLOCK] = [1030, 2030, 3030, 4030];
const clothesFor = (months: number) => [FRAME, BUBBLE, FACE, CLOCK].map((id) => amountOf(id, months));

export const cards = {
  month: {
    item: EMagicFid.eFid_MONTH_Card,
    offer: 12_102,
    yuan: 30,
    goods: [gold(100_000), amountOf(EMagicFid.eFid_Gd_JPQ_DUR, 30), tickets(3)],
    clothes: clothesFor(1),
    daily: [gold(10_000), recorders(1), doubleCards(1)],
  },
  year: {
    item: EMagicFid.eFid_YEAR_Card,
    offer: 12_103,
    yuan: 298,
    goods: [gold(1_500_000), amountOf(EMagicFid.eFid_Gd_JPQ_DUR, 365), tickets(40)],
    clothes: clothesFor(12),
    daily: [gold(15_000), recorders(1), doubleCards(1)],
  },
} satisfies Record<string, Card>;

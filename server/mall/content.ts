import { EMagicFid } from "../../src/wire/items";
import type { JumpRecord } from "../../src/wire/jumps";
import { EGuandanPlayType } from "../../src/wire/table";
import { type Amount, gold, pieces, points } from "../goods/catalogue";
import type { Stocked } from "../goods/stock";

export interface Goods extends Stocked {
  item: number;
  count?: number;
  /** What a player gets when the item stands for several. */
  holds?: readonly number[];
  price: Amount;
  /** In the same currency, when it is cheaper now. */
  before?: number;
  /** How many a player gets in a day. */
  perDay?: number;
  /** Drawings in `art/` for a closer look; without them that shows the picture on the shelf. */
  pictures?: readonly string[];
}

export interface Shelf {
  id: number;
  name: string;
  /** How many exchanges a player may make here in a day. */
  perDay: number;
  goods: readonly Goods[];
}

/** A shelf, or several under one name. All of it is for one currency. */
export type Department = (Shelf | { id: number; name: string; shelves: readonly Shelf[] }) & {
  /** Where players earn that currency. */
  earned: JumpRecord;
};

const { eFid_Gd_JPQ_CNT, eFid_Gd_Ticket, eFid_Win_Dbl_Card, eFid_Loss_Protection_Card } = EMagicFid;
const { eFid_Gd_Offline_Ticket, eFid_Gd_Offline_Ticket2, eFid_Gd_FlowerX10 } = EMagicFid;

const MATCHES: JumpRecord = { type: "matchList" };

/** What players get for points, pieces and gold. */
export const departments: readonly Department[] = [
  {
    id: 100,
    name: "积分兑换",
    earned: MATCHES,
    shelves: [
      {
        id: 101,
        name: "实物礼品",
        perDay: 2,
        goods: [
          { id: 1001, item: 5001, price: points(5000), stock: 20 },
          {
            id: 1002,
            item: 5002,
            price: points(800),
            before: 1200,
            stock: 100,
            pictures: ["goods/deck", "cards/joker-red", "cards/back"],
          },
          { id: 1003, item: 5003, price: points(3000), stock: 30, pictures: ["sent/cup"] },
          {
            id: 1004,
            item: 5004,
            price: points(2600),
            before: 3200,
            stock: 30,
            pictures: ["sent/umbrella"],
          },
          { id: 1005, item: 5005, price: points(4200), stock: 20, pictures: ["icons/bag"] },
          { id: 1006, item: 5006, price: points(1800), stock: 50, pictures: ["goods/pack-3"] },
        ],
      },
      {
        id: 102,
        name: "游戏道具",
        perDay: 10,
        goods: [
          { id: 1101, item: eFid_Gd_JPQ_CNT, count: 10, price: points(500) },
          { id: 1102, item: eFid_Gd_Ticket, price: points(60) },
          { id: 1103, item: eFid_Win_Dbl_Card, price: points(200), perDay: 3 },
          { id: 1104, item: eFid_Loss_Protection_Card, count: 3, price: points(900), perDay: 1 },
          { id: 1105, item: eFid_Gd_Offline_Ticket, price: points(600), stock: 200, perDay: 1 },
          { id: 1106, item: eFid_Gd_Offline_Ticket2, price: points(1000), stock: 100, perDay: 1 },
        ],
      },
      {
        id: 103,
        name: "个性装扮",
        perDay: 5,
        goods: [
          { id: 1201, item: 1003, price: points(1500) },
          { id: 1202, item: 1004, price: points(1500) },
          { id: 1203, item: 2001, price: points(800) },
          { id: 1204, item: 3001, price: points(2000), before: 2800 },
          { id: 1205, item: 4001, price: points(1000) },
          { id: 1206, item: 1002, price: points(2500) },
          { id: 1207, item: 2002, price: points(1500) },
          { id: 1208, item: 3002, price: points(3000) },
          { id: 1209, item: 4002, price: points(2000) },
        ],
      },
    ],
  },
  {
    id: 200,
    name: "碎片兑换",
    earned: MATCHES,
    perDay: 5,
    goods: [
      { id: 2001, item: 1005, price: pieces(60) },
      { id: 2002, item: 1006, price: pieces(60) },
      { id: 2003, item: eFid_Gd_JPQ_CNT, price: pieces(3) },
      { id: 2004, item: eFid_Gd_FlowerX10, price: pieces(5) },
    ],
  },
  {
    id: 300,
    name: "金币兑换",
    earned: { type: "gameZoneList", playType: EGuandanPlayType.eGdClassic },
    perDay: 5,
    goods: [
      {
        id: 3001,
        item: EMagicFid.eFid_SJT,
        holds: [1007, 2007, 4007],
        price: gold(1000),
        pictures: ["dress/frame-horse", "dress/bubble-horse", "dress/clock-horse"],
      },
    ],
  },
];

/** For who looks around in the mall for the first time. */
export const welcome = points(200);

/** Between two exchanges of a player: a finger that slips twice means one. */
export const PAUSE_MS = 1000;

import { EMagicFid } from "../../src/wire/items";
import { EGoodsMark, EStoreType } from "../../src/wire/shop";
import { type Amount, diamonds, flowers, gold, recorders } from "../goods/catalogue";
import type { Letter } from "../mail/content";

interface Goods {
  item: number;
  count?: number;
  price: Amount;
  /** What comes on top of the first purchase. */
  extra?: number;
  hot?: number;
  name?: string;
  /** Its picture, a drawing in `art/`. */
  art?: string;
}

const { eFid_Gold, eFid_Gd_Ticket } = EMagicFid;

/** Singles and packs of ten take turns. The last one is a gift to VIPs, which nobody can buy. */
const props = [
  [EMagicFid.eFid_Gd_Flower, EMagicFid.eFid_Gd_FlowerX10],
  [EMagicFid.eFid_Gd_Like, EMagicFid.eFid_Gd_LikeX10],
  [EMagicFid.eFid_Gd_Egg, EMagicFid.eFid_Gd_EggX10],
  [EMagicFid.eFid_Gd_Brick, EMagicFid.eFid_Gd_BrickX10],
].flatMap(([one, ten]): Goods[] => [
  { item: one!, price: gold(100) },
  { item: ten!, price: gold(1000) },
]);
props.push({ item: EMagicFid.eFid_Gd_QCL, price: gold(1000) });

const goldPacks = [
  { name: "1万金币", count: 10_000, price: diamonds(10), extra: 5000 },
  { name: "3.2万金币", count: 32_000, price: diamonds(30) },
  { name: "6.6万金币", count: 66_000, price: diamonds(60), hot: EGoodsMark.eHot },
  { name: "13.8万金币", count: 138_000, price: diamonds(120) },
  { name: "36万金币", count: 360_000, price: diamonds(300) },
  { name: "85万金币", count: 850_000, price: diamonds(680) },
].map((pack, index): Goods => ({ item: eFid_Gold, art: `icons/goods-gold-${index + 2}`, ...pack }));

/** What each store sells for gold and diamonds. */
export const shelves: Record<number, Goods[]> = {
  [EStoreType.eST_Magic]: props,
  [EStoreType.eST_Ticket]: [
    { item: eFid_Gd_Ticket, price: diamonds(5) },
    { item: eFid_Gd_Ticket, count: 10, price: diamonds(45) },
  ],
  [EStoreType.eST_Gold]: [
    ...goldPacks,
    { item: eFid_Gold, count: 1000, price: diamonds(1), hot: EGoodsMark.eHidden },
  ],
};

/** What diamonds cost, in yuan; the first purchase of each brings half as many on top. */
export const diamondPrices = [
  { yuan: 1, diamonds: 10 },
  { yuan: 6, diamonds: 60 },
  { yuan: 12, diamonds: 125 },
  { yuan: 30, diamonds: 320, hot: EGoodsMark.eHot },
  { yuan: 68, diamonds: 750 },
  { yuan: 128, diamonds: 1450 },
  { yuan: 328, diamonds: 3800 },
  { yuan: 648, diamonds: 7800 },
].map((pack, index) => ({ art: `icons/goods-gem-${index + 1}`, ...pack }));

/** Without videos for so many days as the card lasts. */
export const adCard = { yuan: 6 };

/** Gold for who lacks it, with as much again or more on top than it would cost otherwise. */
export const quickGold = [
  { yuan: 6, gold: 60_000, extra: 60_000, goods: [recorders(1)] },
  { yuan: 12, gold: 120_000, extra: 140_000, goods: [recorders(2)] },
  { yuan: 30, gold: 300_000, extra: 420_000, goods: [recorders(5)] },
  { yuan: 68, gold: 680_000, extra: 1_060_000, goods: [recorders(12)] },
  { yuan: 128, gold: 1_280_000, extra: 2_200_000, goods: [recorders(25)] },
  { yuan: 328, gold: 3_280_000, extra: 6_100_000, goods: [recorders(60)] },
];

/** Who was offered something for money has peace for a while. */
export const PAUSE_MS = 20 * 60_000;
/** Wins and losses below so many stakes are nothing to speak of. */
export const GREAT = 8;

/** Gold at once, and the same again so many times when the player has lost his own: the offer names no day until when. */
export const timesCard = { yuan: 12, gold: 60_000, times: 3, days: 30 };
/** For a day so much gold whenever the player has none. */
export const pass = { yuan: 1, gold: 3000 };
/** Gold with cards that double a win, or spare a loss. */
export const doubleCards = { yuan: 12, gold: 180_000, cards: 3 };
export const protectCards = { yuan: 6, gold: 60_000, cards: 3 };

/** Packs for money. Each has a picture of its own, and says what its goods would cost one by one. */
export const packs = [
  { name: "新手礼包", yuan: 6, before: 12, art: "goods/pack-1", goods: [gold(120_000), recorders(3)] },
  {
    name: "进阶礼包",
    yuan: 12,
    before: 25,
    art: "goods/pack-2",
    goods: [gold(260_000), recorders(5), flowers(1)],
  },
  {
    name: "畅玩礼包",
    yuan: 30,
    before: 68,
    art: "goods/pack-3",
    goods: [gold(800_000), recorders(10), flowers(3)],
    hot: EGoodsMark.eHot,
  },
  {
    name: "豪华礼包",
    yuan: 68,
    before: 128,
    art: "goods/pack-4",
    goods: [gold(1_800_000), recorders(20), flowers(6)],
  },
  {
    name: "至尊礼包",
    yuan: 128,
    before: 258,
    art: "goods/pack-5",
    goods: [gold(3_600_000), recorders(40), flowers(12)],
  },
  { name: "记牌器礼包", yuan: 6, before: 10, art: "icons/recorder", goods: [recorders(12)] },
];

/** To a player who has paid for what he can't have any more. */
export const returnLetter = (fen: number): Letter => ({
  subject: "付款将退还",
  content: `您已支付${fen / 100}元，但所购商品已无法发放，这笔款项将退还给您。`,
  signature: "掼蛋运营团队",
});

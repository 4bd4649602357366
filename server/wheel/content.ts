import { EMagicFid } from "../../src/wire/items";
import { amountOf, diamonds, gold } from "../goods/catalogue";

/** Turns a day without a video, and further ones with a video each. */
export const FREE_TURNS = 3;
export const VIDEO_TURNS = 2;

/** In the order of the wheel. The odds are those that players read, and add up to 1. */
export const prizes = [
  { text: "1000金币", goods: gold(1000), odds: 0.4 },
  { text: "记牌器x1", goods: amountOf(EMagicFid.eFid_Gd_JPQ_CNT, 1), odds: 0.25 },
  { text: "5000金币", goods: gold(5000), odds: 0.15 },
  { text: "比赛门票x1", goods: amountOf(EMagicFid.eFid_Gd_Ticket, 1), odds: 0.12 },
  { text: "10钻石", goods: diamonds(10), odds: 0.06 },
  { text: "10万金币", goods: gold(100_000), odds: 0.02 },
];

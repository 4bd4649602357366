import { EMagicFid } from "../../src/wire/items";
import { amountOf } from "../goods/catalogue";

/** What a player gets with every new grade. */
export const award = [
  amountOf(EMagicFid.eFid_Gd_JPQ_CNT, 2),
  amountOf(EMagicFid.eFid_Win_Dbl_Card, 1),
  amountOf(EMagicFid.eFid_Gd_Flower, 5),
];

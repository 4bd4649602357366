/*
 * Finds the picture of a currency and lists the distinct currencies of some goods.
 */
import type { PictureName } from "../../engine";
import { EMagicFid } from "../../wire/items";
import type { MagicInfo, StoreMagicItem } from "../../wire/messages";

const PICTURES: Partial<Record<number, PictureName>> = {
  [EMagicFid.eFid_POINT]: "goods/point",
  [EMagicFid.eFid_PIECE]: "goods/piece",
  [EMagicFid.eFid_Gold]: "icons/coin",
};

/**
 * No currency at all counts as points, while a known currency without a picture here gets the
 * gift.
 */
export const pictureOf = (currency?: MagicInfo): PictureName =>
  PICTURES[currency?.fid ?? EMagicFid.eFid_POINT] ?? "icons/gift";

/** What these goods are paid with, each currency once. */
export function currenciesOf(goods: readonly StoreMagicItem[]): MagicInfo[] {
  // Goods without a price yield an empty array, which `flatMap` drops.
  const currencies = goods.flatMap(({ exchMagicInfo }) => exchMagicInfo?.magicInfo ?? []);
  return [...new Map(currencies.map((currency) => [currency.magicID, currency])).values()];
}

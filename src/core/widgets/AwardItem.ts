import { Component, Label, type PictureName, Sprite } from "../../engine";
import { EMagicFid } from "../../wire/items";
import type { MagicCountInfo } from "../../wire/messages";
import { exchangeMoneyNum } from "../utils/money";
import { loadRemoteSpriteWithMagicID } from "../utils/pictures";

/** Each stands for less than the amount beside it. */
const GOLD: readonly (readonly [PictureName, number])[] = [
  ["icons/goods-gold-1", 10_000],
  ["icons/goods-gold-2", 100_000],
  ["icons/goods-gold-3", 300_000],
  ["icons/goods-gold-4", 900_000],
  ["icons/goods-gold-5", 1_500_000],
  ["icons/goods-gold-6", 3_000_000],
  ["icons/goods-gold-7", Number.POSITIVE_INFINITY],
];

/** The more gold, the more there is to see. */
export const goldPicture = (amount: number) => GOLD.find(([, limit]) => amount < limit)?.[0];

/** An item that the player gets: its picture, how many of it, and its name. */
export class AwardItem extends Component {
  show({ magicInfo, count }: MagicCountInfo) {
    const { fid = 0, magicID = 0, magicName = "" } = magicInfo ?? {};
    const icon = this.part("award/icon", Sprite);
    this.part("award/lb_cnt", Label).text = `x${exchangeMoneyNum(count)}`;
    this.part("name/txt", Label).text = magicName;
    if (fid === EMagicFid.eFid_Gold) icon.picture = goldPicture(count);
    else if (magicID > 0) loadRemoteSpriteWithMagicID(icon, magicID, "contain");
  }
}

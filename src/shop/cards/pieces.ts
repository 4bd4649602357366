import { create } from "@bufbuild/protobuf";
import { isDressUp } from "../../core/TypeDefs";
import { exchangeMoneyNum } from "../../core/utils/money";
import type { PictureName } from "../../engine";
import { fidOf } from "../../net/items/notice";
import { EMagicFid } from "../../wire/items";
import { type MagicCountInfo, MagicCountInfoSchema, type UserMYCardInfo } from "../../wire/messages";
import { cardPrice, POINTS_A_YUAN } from "../cardPrice";

/** A tile of what a card brings. */
export interface Piece {
  item: MagicCountInfo;
  /** How many, or for how long. */
  text: string;
  /** Where the item has none of its own. */
  picture?: PictureName;
}

/** What the buyer gets at once. What one wears is shown among the privileges. */
export const piecesAtOnce = (card: UserMYCardInfo, days: number): Piece[] => [
  ...things(card.receptMagicCountInfo).map((item) => ({ item, text: amountOf(item, exchangeMoneyNum) })),
  { item: named("VIP卡"), text: `${days}天`, picture: "goods/vip-card" },
  { item: named("VIP积分"), text: `+${POINTS_A_YUAN * cardPrice(card)}`, picture: "goods/vip-points" },
];

export const piecesADay = ({ dailyMagicCountInfo }: UserMYCardInfo): Piece[] =>
  things(dailyMagicCountInfo).map((item) => ({ item, text: amountOf(item, String) }));

const things = (items: readonly MagicCountInfo[]) => items.filter(({ magicInfo }) => !isDressUp(magicInfo));

const named = (magicName: string) => create(MagicCountInfoSchema, { magicInfo: { magicName } });

function amountOf(item: MagicCountInfo, write: (gold: number) => string): string {
  if (fidOf(item) === EMagicFid.eFid_Gd_JPQ_DUR) return `${item.count}天`;
  return `x${fidOf(item) === EMagicFid.eFid_Gold ? write(item.count) : item.count}`;
}

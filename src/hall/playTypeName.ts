/*
 * Gives the Chinese name of a room type, or an empty text for a type without one.
 */
import { ERoomType } from "../core/TypeDefs";

const NAMES: Partial<Record<number, string>> = {
  [ERoomType.eClassicRoom]: "经典玩法",
  [ERoomType.eNoShuffle]: "不洗牌",
  [ERoomType.eTuanTuan]: "团团转",
  [ERoomType.eBombMultiple]: "炸弹翻倍",
  [ERoomType.eBombSeq]: "连炸玩法",
};

/** As tabs and titles have it. */
export const playTypeName = (type: ERoomType) => NAMES[type] ?? "";

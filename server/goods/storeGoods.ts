import { shelves } from "../shop/content";
import { itemInfo } from "./catalogue";

/** By this name a client asks for a drawing: "goods/pack-1" is "goods_pack-1.png". */
export const pictureOf = (art: string) => `${art.replace("/", "_")}.png`;

/** A store's goods as the messages tell of them; nothing for a store that there isn't. */
export function goodsOf(storeType: number) {
  return shelves[storeType]?.map(({ item, count = 1, price, extra = 0, hot = 0, name, art }, index) => {
    const magicInfo = itemInfo(item);
    return {
      storeMagicID: storeType * 100 + index + 1,
      storeID: storeType,
      storeType,
      storeMagicName: name ?? (count === 1 ? "" : count) + magicInfo.magicName,
      storeMagicIcon: art && pictureOf(art),
      magicInfo,
      magicCount: count,
      exchMagicInfo: price,
      showOrder: index + 1,
      hot,
      donate: extra,
      donateTimes: extra ? 1 : 0,
    };
  });
}

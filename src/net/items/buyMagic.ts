import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import type { StoreMagicItem } from "../../wire/messages";
import { EBuyResult } from "../../wire/shop";

/** Buys something of a store so many times, once however often the player tries. Its goods come by themselves. */
export const buyMagic = ({ storeMagicID, storeID }: StoreMagicItem, count: number) =>
  ask({
    send: () => kl.NET.MAGIC_PROXY.buyMagicReq(storeMagicID, storeID, count),
    answer: EventDefs.Magic.buy_magic_result,
    fits: (bought) => bought.storeMagicID === storeMagicID && bought.storeID === storeID,
  });

/** The same, and `onLack` hears when the price is not there. */
export async function exchange(item: StoreMagicItem, count: number, onLack: () => void) {
  const { answer } = await buyMagic(item, count);
  if (answer?.[0].result === EBuyResult.eTooLittle) onLack();
}

import { hasClothing } from "../players/outfit";
import type { Player } from "../players/Player";
import { usedOf } from "./limits";
import type { Offer } from "./Offer";
import { occasions } from "./occasions/occasions";

/** Whether a player has bought it as often as he may, or has its clothes from elsewhere. */
export const isSoldOut = ({ account, clock }: Player, { goods, limits = [] }: Offer) =>
  goods.some(({ magicInfo }) => hasClothing(account, magicInfo.magicID)) ||
  limits.some((limit) => usedOf(account, limit, clock.now()) >= limit.most);

/** Why a player can't buy an offer now, if he can't. */
export function whyNot(player: Player, offer: Offer): string | undefined {
  const { isOpen } = occasions.find(({ offers }) => offers.includes(offer)) ?? {};
  if (isSoldOut(player, offer)) return "已达到购买次数上限";
  return isOpen?.(player.account, player.clock.now()) === false ? "活动已结束" : undefined;
}

import { kl } from "../../core/kl";
import { EMagicFid } from "../../wire/items";
import type { MagicInfo } from "../../wire/messages";

/** How much the player has of something that he can pay with. */
export function ownCountOf({ fid, magicID }: MagicInfo): number {
  const { USER_DATA } = kl.DATACENTER;
  if (fid === EMagicFid.eFid_Gold) return USER_DATA.gold;
  if (fid === EMagicFid.eFid_Diamond) return USER_DATA.diamond;
  return USER_DATA.getUserMagicCountByMagicId(magicID);
}

import { EDepositeReqType } from "../../src/wire/kinds";
import type { ReqChargeMoneyInfo } from "../../src/wire/messages";
import type { Account } from "../accounts/Account";
import { leastGold, zones } from "../zones/content";
import { chanceOf } from "./chances";
import type { Offer } from "./Offer";
import { findOffer, goldPacksWith, offersOf } from "./offers";

type Wanted = Pick<ReqChargeMoneyInfo, "type" | "menuID" | "param1" | "param3">;

/** The one offer that a player names, or all of a kind. Of gold he is shown what takes him into the zone he wants. */
export function offersFor(account: Account, { type, menuID, param1, param3 }: Wanted): Offer[] {
  if (menuID) {
    const offer = findOffer(menuID) ?? chanceOf(account, menuID);
    return offer?.kind === type ? [offer] : [];
  }
  if (type !== EDepositeReqType.eFastChargeList) return offersOf(type, param1);
  const least = zones.find(({ id }) => id === param3)?.least ?? leastGold;
  return goldPacksWith(least - account.gold);
}

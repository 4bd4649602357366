import type { ReqChargeMoneyInfo } from "../../src/wire/messages";
import { EChargeSceneID, EDepositeReqType } from "../../src/wire/shop";
import { relieveByBought } from "../players/boughtRelief";
import type { Player } from "../players/Player";
import { leastGold, zones } from "../zones/content";
import { chanceOf } from "./chances";
import type { Offer } from "./Offer";
import { type Occasion, occasions } from "./occasions/occasions";
import { findOffer, goldPacksWith, offersOf } from "./offers";
import { isSoldOut, whyNot } from "./whyNot";

type Wanted = Pick<ReqChargeMoneyInfo, "type" | "menuID" | "transmit" | "param1" | "param3">;

interface List {
  offers: readonly Offer[];
  param?: string;
  /** Why the one that a player wants is not there. */
  reason?: string;
}

/** The one offer that a player names, or all of a kind. Of gold he is shown what takes him into the zone he wants. */
export function listFor(player: Player, wanted: Wanted): List {
  const { type, param1, param3 } = wanted;
  if (wanted.menuID) return oneOf(player, wanted);
  if (type === EDepositeReqType.eFastChargeList) {
    const least = zones.find(({ id }) => id === param3)?.least ?? leastGold;
    // A player asks where he lacks gold, for a match say. What he has paid for comes before any offer.
    if (relieveByBought(player, {}) && player.account.gold >= least) return { offers: [] };
    return { offers: goldPacksWith(least - player.account.gold) };
  }
  const occasion = occasionOf(player, wanted);
  return occasion ? offeredOn(occasion, player) : { offers: offersOf(type, param1) };
}

function oneOf(player: Player, { type, menuID, transmit }: Wanted): List {
  const offer = findOffer(menuID) ?? chanceOf(player.account, menuID);
  if (offer?.kind !== type) return { offers: [] };
  const reason = whyNot(player, offer);
  if (!reason) return { offers: [offer] };
  const isForDetails = Number(transmit) === EChargeSceneID.eOnlyReqSecondChargeMenu;
  return { offers: [], reason: isForDetails ? undefined : reason };
}

/** Of several seasons, the one that it is. */
function occasionOf({ account, clock }: Player, { type, transmit }: Wanted) {
  const known = occasions.filter(
    ({ offers, scene }) => offers[0]?.kind === type && (!scene || Number(transmit) === scene),
  );
  return known.find(({ isOpen }) => isOpen?.(account, clock.now()) !== false) ?? known[0];
}

function offeredOn({ offers, isOpen, hidesSold, param }: Occasion, player: Player): List {
  const now = player.clock.now();
  if (isOpen?.(player.account, now) === false) return { offers: [] };
  return {
    offers: hidesSold ? offers.filter((offer) => !isSoldOut(player, offer)) : offers,
    param: param?.(player.account, now),
  };
}

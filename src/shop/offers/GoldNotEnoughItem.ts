/*
 * Shows one pack in the dialog for missing gold and sells it on a tap. updateItem must come first,
 * since it keeps the pack that clickBtnConfirm needs. The tap is announced by an event and then
 * passed to sellGold, with the scene telling which side it came from.
 */
import { sellGold } from "../../common/offers/gold";
import type { Facts } from "../../common/offers/sell";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { EStoreGoldFrom } from "../../core/TypeDefs";
import { Component } from "../../engine";
import type { ChargeMenuItemInfo } from "../../wire/messages";
import { EChargeSceneID } from "../../wire/shop";
import { GoldPack } from "./GoldPack";

const Scene = EChargeSceneID;

/**
 * Adds the event's arguments to the shared interface, which affects type checking and nothing at
 * run time.
 */
declare module "../../core/EventDefs" {
  interface EventArgs {
    "Charge.gold_notenough_click_item": [facts: Facts];
  }
}

/** Where a pack stands: beside another one at its left or right, or alone. */
export const Side = { alone: 0, left: 1, right: 2 } as const;
/**
 * The union 0 | 1 | 2, taken from the values of the constant with the same name.
 */
export type Side = (typeof Side)[keyof typeof Side];

export interface ChosenPack {
  side: Side;
  offer: ChargeMenuItemInfo;
  zoneAdaptID: number;
  fromSource: EStoreGoldFrom;
}

/** A pack of gold with its price. */
export class GoldNotEnoughItem extends Component {
  private pack: ChosenPack | undefined;

  updateItem(pack: ChosenPack) {
    this.pack = pack;
    // The empty path stands for this very node, on which the prefab also puts GoldPack.
    this.part("", GoldPack).show(pack.offer);
  }

  clickBtnConfirm() {
    const { pack } = this;
    if (!pack) return;
    const facts = [pack.zoneAdaptID, pack.fromSource, pack.offer.menuItemID, kl.DATACENTER.USER_DATA.gold];
    // Goes out before the sale, so that the dialog knows the tapped pack when the success arrives.
    EventMgr.emit(EventDefs.Charge.gold_notenough_click_item, facts);
    sellGold("gold_notenough", pack.offer, sceneOf(pack), facts);
  }
}

/**
 * A pack standing alone counts as a right one, in line with the cell it uses.
 */
function sceneOf({ side, fromSource }: ChosenPack) {
  const isLeft = side === Side.left;
  if (fromSource !== EStoreGoldFrom.eGameZoneItem) {
    return isLeft ? Scene.eGameGoldNotEnoughLeft : Scene.eGameGoldNotEnoughRight;
  }
  return isLeft ? Scene.eHallGoldNotEnoughLeft : Scene.eHallGoldNotEnoughRight;
}

import { ChargeBtn } from "../../common/offers/ChargeBtn";
import { goldOf, sellGold } from "../../common/offers/gold";
import { RateTag } from "../../common/offers/RateTag";
import type { Facts } from "../../common/offers/sell";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { EChargeSceneID, EStoreGoldFrom } from "../../core/TypeDefs";
import { exchangeMoneyNum } from "../../core/utils/money";
import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { goldPicture } from "../../core/widgets/AwardItem";
import { Component, Digits, Label, Sprite } from "../../engine";
import type { ChargeMenuItemInfo } from "../../wire/messages";

const Scene = EChargeSceneID;

declare module "../../core/EventDefs" {
  interface EventArgs {
    "Charge.gold_notenough_click_item": [facts: Facts];
  }
}

/** Where a pack stands: beside another one at its left or right, or alone. */
export const Side = { alone: 0, left: 1, right: 2 } as const;
export type Side = (typeof Side)[keyof typeof Side];

export interface GoldPack {
  side: Side;
  offer: ChargeMenuItemInfo;
  zoneAdaptID: number;
  fromSource: EStoreGoldFrom;
}

/** A pack of gold with its price. */
export class GoldNotEnoughItem extends Component {
  private pack: GoldPack | undefined;

  updateItem(pack: GoldPack) {
    this.pack = pack;
    const { offer } = pack;
    const total = goldOf(offer);
    this.part("icon", Sprite).picture = goldPicture(total);
    this.part("lb_cash", Digits).text = exchangeMoneyNum(total);
    this.part("rate", RateTag).show(offer);
    this.part("btn", ChargeBtn).updateBtn(offer);
    this.showExtras(offer);
  }

  clickBtnConfirm() {
    const { pack } = this;
    if (!pack) return;
    const facts = [pack.zoneAdaptID, pack.fromSource, pack.offer.menuItemID, kl.DATACENTER.USER_DATA.gold];
    EventMgr.emit(EventDefs.Charge.gold_notenough_click_item, facts);
    sellGold("gold_notenough", pack.offer, sceneOf(pack), facts);
  }

  /** A fen brings a VIP point. */
  private showExtras({ money, exSubMagicList: [extra] }: ChargeMenuItemInfo) {
    this.part("vip/num", Label).text = String(money);
    this.at("magic").active = !!extra;
    if (!extra) {
      this.at("vip").x = 0;
      return;
    }
    this.part("magic/num", Label).text = String(extra.count);
    loadRemoteSpriteWithMagicID(this.part("magic/icon", Sprite), extra.magicInfo?.magicID ?? 0, "contain");
  }
}

function sceneOf({ side, fromSource }: GoldPack) {
  const isLeft = side === Side.left;
  if (fromSource !== EStoreGoldFrom.eGameZoneItem) {
    return isLeft ? Scene.eGameGoldNotEnoughLeft : Scene.eGameGoldNotEnoughRight;
  }
  return isLeft ? Scene.eHallGoldNotEnoughLeft : Scene.eHallGoldNotEnoughRight;
}

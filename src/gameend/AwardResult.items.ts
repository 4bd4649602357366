/*
 * Serves the item buttons of the award dialog: goods go to customer service or are looked up in
 * the goods box, and clothes are put on. Each function reads the award from the dialog's param and
 * destroys the node once its step is under way, which makes the dialog report its end.
 */
import { claimByService } from "../common/items/claimByService";
import { wearAll } from "../common/items/wearAll";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { SystemMgr } from "../core/phone/SystemMgr";
import { EOpenedFrom } from "../core/TypeDefs";
import { guard } from "../engine";
import type { AwardResult } from "./AwardResult";
import { isClothing, isRealGoods } from "./awardChoice";

/**
 * Of several real goods the last one counts.
 */
const realGoodsIn = ({ param }: AwardResult) => param.magics?.findLast(isRealGoods)?.magicInfo;

/** On the mini game customer service sends real goods, elsewhere the player asks for them in his item box. */
export function takeRealGoods(dialog: AwardResult) {
  const goods = realGoodsIn(dialog);
  if (!goods || !SystemMgr.isWechatGame) return gotoGoodsBox(dialog);
  guard("real goods", () => {
    // The ID has to be read before the dialog is destroyed, because its onDestroy sets
    // buyUserMagicId back to 0 for real goods.
    claimByService({ ...goods, userMagicID: kl.DATACENTER.USER_DATA.buyUserMagicId ?? 0 });
    dialog.node.destroy();
  });
}

export function gotoGoodsBox(dialog: AwardResult) {
  const goods = realGoodsIn(dialog);
  if (!goods) return;
  dialog.node.destroy();
  EventMgr.emit(EventDefs.Dialog.show_goods_box_dialog, { from: EOpenedFrom.eHall, magicID: goods.magicID });
}

/** Puts on all clothes of the award. */
export async function wearClothes(dialog: AwardResult) {
  const clothes = dialog.param.magics?.filter(isClothing) ?? [];
  // The dialog stays open when wearAll resolves to false.
  if (await wearAll(clothes.map(({ magicInfo }) => magicInfo?.magicID ?? 0))) dialog.node.destroy();
}

import { claimByService } from "../common/items/claimByService";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { SystemMgr } from "../core/phone/SystemMgr";
import { EOpenedFrom, isDressUp } from "../core/TypeDefs";
import { guard } from "../engine";
import { EUseMagicReq } from "../wire/items";
import type { RespUseMagic } from "../wire/messages";
import type { AwardResult } from "./AwardResult";
import { isClothing, isRealGoods } from "./awardChoice";

const realGoodsIn = ({ param }: AwardResult) => param.magics?.findLast(isRealGoods)?.magicInfo;
const clothesIn = ({ param }: AwardResult) => param.magics?.filter(isClothing) ?? [];

/** On the mini game customer service sends real goods, elsewhere the player asks for them in his item box. */
export function takeRealGoods(dialog: AwardResult) {
  const goods = realGoodsIn(dialog);
  if (!goods || !SystemMgr.isWechatGame) return gotoGoodsBox(dialog);
  const { USER_DATA } = kl.DATACENTER;
  guard("real goods", () => {
    claimByService({ ...goods, userMagicID: USER_DATA.buyUserMagicId ?? 0 });
    USER_DATA.buyUserMagicId = 0;
    dialog.node.destroy();
  });
}

function gotoGoodsBox(dialog: AwardResult) {
  const goods = realGoodsIn(dialog);
  if (!goods) return;
  dialog.node.destroy();
  EventMgr.emit(EventDefs.Dialog.show_goods_box_dialog, { from: EOpenedFrom.eHall, magicID: goods.magicID });
}

/** Puts on all clothes of the award. */
export function wearAll(dialog: AwardResult) {
  dialog.useDressNum = 0;
  for (const { magicInfo } of clothesIn(dialog)) {
    const [held] = kl.DATACENTER.USER_DATA.getUserMagicListByMagicId(magicInfo?.magicID ?? 0);
    if (held) kl.NET.MAGIC_PROXY.useMagicReq(EUseMagicReq.eUse, held.userMagicID, 1);
  }
}

/** The server answers for each piece. */
export function onUseMagicRsp(dialog: AwardResult, { type, userMagicID }: RespUseMagic) {
  const clothes = clothesIn(dialog);
  const worn = kl.DATACENTER.USER_DATA.getUserMagicByUserMagicID(userMagicID);
  if (clothes.length === 0 || type !== EUseMagicReq.eUse || !isDressUp(worn)) return;
  dialog.useDressNum++;
  if (dialog.useDressNum < clothes.length) return;
  kl.NET.USER_PROXY.guandanUserInfoReq();
  kl.POPLAYER_MGR?.showToast("装扮成功");
  dialog.node.destroy();
}

import { kl } from "../kl";
import { platformSdk } from "../phone/platformSdk";
import { SystemMgr } from "../phone/SystemMgr";

/** The server decides whether the mini game may charge on iOS. */
export function isIosCanCharge(): boolean {
  return kl.DATACENTER.USER_DATA.hasIosRechargeOpened === 1;
}

/** Whether purchases are off; asked before anything is offered for money. */
export function isNoChargeFunction(): boolean {
  return !kl.CONFIG.USE_PAY || (SystemMgr.isWechatGameIOS && !isIosCanCharge());
}

/**
 * Where the mini game may charge on iOS but not pay by itself, customer service takes the purchase over.
 * True when it has, and the caller must not start a payment of his own.
 */
export function goIosCharge(
  menuId: number,
  sceneId = 0,
  onSuccess?: () => void,
  onFail?: () => void,
): boolean {
  const miniGame = platformSdk();
  if (!SystemMgr.isWechatGameIOS || !isIosCanCharge() || miniGame?.isSupportMidasPayment !== false)
    return false;
  const scene = sceneId ? `&sceneId=${sceneId}` : "";
  const session = `menuId=${menuId}&sp=${kl.CONFIG.SP}${scene}`;
  miniGame.openCustomerServiceConversation(session, onSuccess, onFail);
  kl.POPLAYER_MGR?.hideLoadingLayer();
  return true;
}

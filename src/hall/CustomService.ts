/*
 * Chooses between opening a WeChat conversation and showing other ways to reach customer service.
 * onLoad picks the panel once, from the platform and from whether WeChat is installed, and
 * clickBtnCs then takes the way that fits the platform.
 */
import { kl } from "../core/kl";
import { DUDAV } from "../core/phone/DUDAV";
import { platformSdk } from "../core/phone/platformSdk";
import { SystemMgr } from "../core/phone/SystemMgr";
import { PopDialogComponent } from "../core/popups/PopDialogComponent";
import { settings } from "../core/settings";
import { Sprite } from "../engine";
import { EUserInfoReqType } from "../wire/accounts";

/** Leads to customer service on WeChat, or tells how else it can be reached. */
export class CustomService extends PopDialogComponent {
  override onLoad() {
    const { WXAppInstalled } = kl.DATACENTER.COMMON_DATA;
    // On native iOS the app must be installed: without it the other panel is shown.
    const isOnWechat = SystemMgr.isWechatGame || (SystemMgr.isNativeIOS && WXAppInstalled);
    this.at("body/nd_wechat").active = isOnWechat;
    this.at("body/nd_other").active = !isOnWechat;
    if (!isOnWechat) this.showCode();
  }

  clickBtnCs() {
    if (SystemMgr.isNativeIOS) return DUDAV.openCustomerServiceChat();
    const miniGame = SystemMgr.isWechatGame ? platformSdk() : undefined;
    if (!miniGame?.openCustomerServiceConversation) return sayNo();
    // The server is told only from the success callback, so a conversation that fails to open is
    // not reported.
    return miniGame.openCustomerServiceConversation("cs", tellServer, sayNo);
  }

  /** The code to scan takes the icon's place where there is one. */
  private async showCode() {
    const shows = await this.part("body/nd_other/code/picture", Sprite).setRemote(settings.serviceCode);
    // Loading takes time, and the dialog may be gone by then. A failed load leaves the icon in
    // place.
    if (!shows || !this.isValid) return;
    this.at("body/nd_other/code").active = true;
    this.at("body/nd_other/icon").active = false;
  }
}

const tellServer = () => kl.NET.USER_PROXY.userInfoReq(EUserInfoReqType.eWechatService);
const sayNo = () => void kl.POPLAYER_MGR?.showToast("当前平台不支持", 1);

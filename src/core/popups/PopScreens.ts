/*
 * Opens shared dialogs, stores and sign-up screens by handing a catalogue entry, its data and a
 * placement to the inherited open. The promise that comes back yields the node, or undefined when
 * the screen couldn't be loaded or was removed on its way. The sibling index picks the band a
 * screen stands in; without one it joins the common layer, where screens keep the order in which
 * they were asked for.
 */
import { EMatchSignType, EMatchType } from "../../wire/matches";
import type { GDZVMatchInfo } from "../../wire/messages";
import { EventDefs } from "../EventDefs";
import { EventMgr } from "../EventMgr";
import { kl } from "../kl";
import { PrefabConf } from "../PrefabConf";
import { DUDAV } from "../phone/DUDAV";
import type { OpenArgs } from "../Screens";
import { EPopNodeName, EPopNodeSiblingIndex, StoreMenuType } from "../TypeDefs";
import { isNoChargeFunction } from "../utils/charging";
import { aboutText } from "./aboutText";
import type { GradeUpAward } from "./awards";
import type { CommonDialogOptions } from "./CommonDialog";
import { CommonDialogBtnText, CommonDialogTitleText } from "./CommonDialogTexts";
import type { UpdateOffer } from "./CommonDialogUpdate";
import { PopOverlays } from "./PopOverlays";

const { Guandan, Hall, Public } = PrefabConf;
const { eAwardDialog, eCommonDialog, eLoadingLayer, eNetErrorLayer } = EPopNodeSiblingIndex;

interface SignupOptions {
  matchInfo?: GDZVMatchInfo;
  teamNo?: number;
}

/** Kinds of matches whose sign-up tells more than the others'. */
const OWN_RULES: readonly number[] = [EMatchType.eESport, EMatchType.eSelfBuild];

/** Screens that many parts of the game open. */
export class PopScreens extends PopOverlays {
  showCommonDialog1(options: CommonDialogOptions) {
    return this.open(Public.CommonDialog_dialog_1, options, placeOf(options));
  }

  showCommonDialog2(options: CommonDialogOptions) {
    return this.open(Public.CommonDialog_dialog_2, options, placeOf(options));
  }

  showBigTextDialog(options: CommonDialogOptions) {
    return this.open(Public.CommonDialog_dialog_bigtext, options, placeOf(options));
  }

  showCommonDialogUpdate(offer: UpdateOffer) {
    return this.open(Public.CommonDialog_dialog_update, offer, { siblingIndex: eNetErrorLayer });
  }

  showRealNameNotify() {
    return this.open(Hall.realname_notify, undefined, { siblingIndex: eNetErrorLayer });
  }

  /** Every way out of it ends the game. */
  showTooYoung({ mark = "！", hideBtnClose = 1 } = {}) {
    const exit = () => DUDAV.exitApp();
    // Under this name removeAllPopNode spares the dialog, and the holdBack callback in showPopup
    // doesn't leave it. A standing dialog of the same name is replaced.
    return this.showCommonDialog1({
      contentText: `为防止未成年人沉迷网络游戏，暂不允许未成年人进行游戏${mark}`,
      rightBtnText: CommonDialogBtnText.confirm,
      rightCallback: exit,
      closeCallback: exit,
      hideBtnClose,
      siblingIndex: eNetErrorLayer,
      name: EPopNodeName.NetErrorDialog,
    });
  }

  showAboutDialog() {
    return this.showCommonDialog2({
      title: CommonDialogTitleText.aboutus,
      contentText: aboutText(),
      closeCallback: () => EventMgr.emit(EventDefs.Dialog.close_about_dialog),
      siblingIndex: eLoadingLayer,
      name: EPopNodeName.AboutDialog,
    });
  }

  showAwardResultUpGrade(param: GradeUpAward, callback?: () => void) {
    // A screen gets a single data value, so the callback travels inside it beside the award.
    const uiData = { callback, param };
    return this.open(Guandan.award_result_levelup, uiData, { siblingIndex: eAwardDialog });
  }

  showGoldNotEnough(data: OpenArgs<typeof Hall.gold_notenough>[0]) {
    return this.open(Hall.gold_notenough, data, { siblingIndex: eAwardDialog });
  }

  showCtrlPointImgDialog(data: OpenArgs<typeof Public.ctrlpoint_img_dialog>[0]) {
    return this.open(Public.ctrlpoint_img_dialog, data);
  }

  showStore(moneyType: StoreMenuType = StoreMenuType.GOLD) {
    return this.open(Hall.store, { moneyType });
  }

  showGoldStore() {
    return this.showStore(StoreMenuType.GOLD);
  }

  /**
   * Falls back to the gold page when isNoChargeFunction() holds, so callers can't count on the
   * diamond one.
   */
  showDiamondStore() {
    return this.showStore(isNoChargeFunction() ? StoreMenuType.GOLD : StoreMenuType.DIAMOND);
  }

  showGiftStore() {
    return this.showStore(StoreMenuType.GIFT);
  }

  /** The screen depends on the match and on whether players or teams sign up. Some matches have no sign-up. */
  async showMatchSignupDialog({ matchInfo, teamNo = 0 }: SignupOptions) {
    if (matchInfo?.signType === EMatchSignType.eTeam) {
      return this.open(Hall.im_signup_team, { teamNo, matchInfo });
    }
    // A missing matchInfo ends here too, since its sign type is then undefined.
    if (matchInfo?.signType !== EMatchSignType.eSingle) return undefined;
    // An eSelfBuild match gets im_signup_single, a type outside OWN_RULES gets im_signup. Both
    // take the bare match, while the team screen takes an object.
    const signup = OWN_RULES.includes(matchInfo.matchType) ? Hall.im_signup_single : Hall.im_signup;
    return this.open(signup, matchInfo);
  }

  showTicketCharge() {
    // Only the verb differs; goBuyTicket does the rest, and callers get nothing to wait for.
    const verb = isNoChargeFunction() ? "兑换" : "购买";
    kl.DATACENTER.COMMON_DATA.goBuyTicket({ contentText: `是否花费钻石${verb}1张门票` });
  }
}

/**
 * Without a name showPopup falls back to the component's class name, and a newcomer destroys the
 * standing screen of its name. Dialogs that should stand together therefore need different names.
 */
const placeOf = ({ name, siblingIndex = eCommonDialog }: CommonDialogOptions) => ({
  popName: name,
  siblingIndex,
});

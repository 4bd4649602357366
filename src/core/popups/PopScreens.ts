import { EMatchSignType, EMatchType } from "../../wire/matches";
import type { GDZVMatchInfo } from "../../wire/messages";
import { CommonDialogBtnText, CommonDialogTitleText } from "../CommonDialogTexts";
import { DUDAV } from "../DUDAV";
import { EventDefs } from "../EventDefs";
import { EventMgr } from "../EventMgr";
import { kl } from "../kl";
import { PrefabConf } from "../PrefabConf";
import { EPopNodeName, EPopNodeSiblingIndex, StoreMenuType } from "../TypeDefs";
import { aboutText } from "./aboutText";
import type { CommonDialogOptions } from "./CommonDialog";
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
    return this.showPopup({
      ...placeOf(options),
      path: Public.CommonDialog_dialog_1.path,
      componentName: "CommonDialog1",
      uiData: options,
    });
  }

  showCommonDialog2(options: CommonDialogOptions) {
    return this.showPopup({
      ...placeOf(options),
      path: Public.CommonDialog_dialog_2.path,
      componentName: "CommonDialog2",
      uiData: options,
    });
  }

  showBigTextDialog(options: CommonDialogOptions) {
    return this.showPopup({
      ...placeOf(options),
      path: Public.CommonDialog_dialog_bigtext.path,
      componentName: "CommonDialogBigtext",
      uiData: options,
    });
  }

  showCommonDialogUpdate(options: object) {
    return this.showPopup({
      path: Public.CommonDialog_dialog_update.path,
      componentName: "CommonDialogUpdate",
      siblingIndex: eNetErrorLayer,
      uiData: options,
    });
  }

  showRealNameNotify() {
    return this.showPopup({
      path: Hall.realname_notify.path,
      componentName: "RealNameNotify",
      siblingIndex: eNetErrorLayer,
    });
  }

  /** Its only way out ends the game. */
  showTooYoung() {
    const exit = () => DUDAV.exitApp();
    return this.showCommonDialog1({
      contentText: "为防止未成年人沉迷网络游戏，暂不允许未成年人进行游戏！",
      rightBtnText: CommonDialogBtnText.confirm,
      rightCallback: exit,
      closeCallback: exit,
      hideBtnClose: 1,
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

  showAwardResultUpGrade(param: object, callback?: () => void) {
    return this.showPopup({
      path: Guandan.award_result_levelup.path,
      componentName: "AwardResultUpGrade",
      siblingIndex: eAwardDialog,
      uiData: { callback, param },
    });
  }

  showGoldNotEnough(data: object) {
    return this.showPopup({
      path: Hall.gold_notenough.path,
      componentName: "GoldNotEnough",
      siblingIndex: eAwardDialog,
      uiData: data,
    });
  }

  showCtrlPointImgDialog(data: object) {
    return this.showPopup({
      path: Public.ctrlpoint_img_dialog.path,
      componentName: "CtrlPointImgDialog",
      uiData: data,
    });
  }

  showStore(moneyType: StoreMenuType = StoreMenuType.GOLD) {
    return this.showPopup({ path: Hall.store.path, componentName: "Store", uiData: { moneyType } });
  }

  showGoldStore() {
    return this.showStore(StoreMenuType.GOLD);
  }

  showDiamondStore() {
    return this.showStore(kl.UTILS.isNoChargeFunction() ? StoreMenuType.GOLD : StoreMenuType.DIAMOND);
  }

  showGiftStore() {
    return this.showStore(StoreMenuType.GIFT);
  }

  /** Who signs up, and for what kind of match, decides the screen; a match that nobody can sign up for has none. */
  async showMatchSignupDialog({ matchInfo, teamNo = 0 }: SignupOptions) {
    if (matchInfo?.signType === EMatchSignType.eTeam) {
      const uiData = { teamNo, matchInfo };
      return this.showPopup({ path: Hall.im_signup_team.path, componentName: "IMTeamSignup", uiData });
    }
    if (matchInfo?.signType !== EMatchSignType.eSingle) return undefined;
    return OWN_RULES.includes(matchInfo.matchType)
      ? this.showPopup({
          path: Hall.im_signup_single.path,
          componentName: "IMSingleSignup",
          uiData: matchInfo,
        })
      : this.showPopup({ path: Hall.im_signup.path, componentName: "IMSignup", uiData: matchInfo });
  }

  showTicketCharge() {
    const verb = kl.UTILS.isNoChargeFunction() ? "兑换" : "购买";
    kl.DATACENTER.COMMON_DATA.goBuyTicket({ contentText: `是否花费钻石${verb}1张门票` });
  }
}

const placeOf = ({ name, siblingIndex = eCommonDialog }: CommonDialogOptions) => ({
  popName: name,
  siblingIndex,
});

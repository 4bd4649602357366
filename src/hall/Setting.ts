/*
 * Runs the settings dialog for the hall and the table. `updateUI` chooses the panel, sets the
 * switches from the stored record and then fits either the platform's buttons or the lists of
 * looks. Switches call their handlers directly, while suits and cloths announce a choice as a
 * global event; both ways end in `save`. Leaving the game and closing the account each pass
 * through a question first.
 */
import type { SettingData } from "../common/sound/SettingData";
import { ask } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { edition } from "../core/kit";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { MultiCategoryResourceManager } from "../core/MultiCategoryResourceManager";
import { NetAddress } from "../core/NetAddress";
import { DUDAV } from "../core/phone/DUDAV";
import { SystemMgr } from "../core/phone/SystemMgr";
import { CommonDialogBtnText, CommonDialogTitleText } from "../core/popups/CommonDialogTexts";
import { PopDialogComponent } from "../core/popups/PopDialogComponent";
import { showSubject } from "../core/showSubject";
import { EOpenedFrom, EPopNodeSiblingIndex } from "../core/TypeDefs";
import { removeLocalAccount } from "../core/utils/account";
import { clock, Label, ScrollView, Sprite, Toggle } from "../engine";
import { ActionKeyDefs } from "../net/ActionKeyDefs";
import { platform } from "../platform";
import { ESubjectID } from "../wire/help";
import { CardSuitModeItem } from "./CardSuitModeItem";
import { GameDeskBgItem } from "./GameDeskBgItem";

const { Global } = EventDefs;
const { sound_event, music_event } = ActionKeyDefs.game;

/**
 * The resource types that `listCloths` can show as a still picture; it passes over the others.
 */
const PICTURES = ["png", "jpg"];

/** Each switch by the name of its node, and what it stands for in the record. */
const SWITCHES = { bg_music: "isMusicOpen", bg_sound: "isSoundOpen", bg_vibrate: "isVibrateOpen" } as const;

/** Every change is saved, and heard or seen, at once. In the hall there are the legal texts and the ways out as well. */
export class Setting extends PopDialogComponent {
  /**
   * Kept because reports send it as their second number and the items for suits and cloths need it
   * too.
   */
  private from: number = EOpenedFrom.eHall;

  override onEnable() {
    listen(this, {
      // The items emit these events themselves and move their ticks by them, so saving needs no
      // call from an item.
      [Global.change_deskbg_index]: (bgIdx = 0) => this.save({ bgIdx }),
      [Global.change_cardsuit_index]: (cardSuitIdx = 0) => this.save({ cardSuitIdx }),
    });
  }

  updateUI({ from }: { from?: number }) {
    this.from = from ?? EOpenedFrom.eHall;
    const isHall = from === EOpenedFrom.eHall;
    this.at("body/hall").active = isHall;
    this.at("body/game").active = !isHall;
    // Both panels hold the same `normal` row, but the table's lies inside a scroll view, hence the
    // longer path.
    const panel = isHall ? "body/hall" : "body/game/sv_setting/view/content";
    for (const [name, field] of Object.entries(SWITCHES)) {
      this.part(`${panel}/normal/${name}/btn`, Toggle).checked = this.settings[field];
    }
    if (isHall) this.fitPlatform();
    else this.showLooks(panel);
  }

  clickBtnMusic(_data: string, { checked }: Toggle) {
    kl.AUDIO_MGR.onMusicOpen(checked);
    this.save({ isMusicOpen: checked });
    // Reported as 1 for on and 2 for off, not as 1 and 0.
    kl.REPORT_MGR.report(music_event, [checked ? 1 : 2, this.from]);
  }

  clickBtnSound(_data: string, { checked }: Toggle) {
    kl.AUDIO_MGR.onSoundOpen(checked);
    this.save({ isSoundOpen: checked });
    kl.REPORT_MGR.report(sound_event, [checked ? 1 : 2, this.from]);
  }

  /** Switched on, the phone shows what it feels like. */
  clickBtnVibrate(_data: string, { checked }: Toggle) {
    this.save({ isVibrateOpen: checked });
    if (checked) kl.PHONE_TOOL.vibrate(true);
  }

  clickBtnPrivacyPolicy() {
    showSubject(ESubjectID.ePrivacypolicy, CommonDialogTitleText.yinsizc);
  }
  clickBtnPrivacyPolicyChild() {
    showSubject(ESubjectID.ePrivacypolicyChild, CommonDialogTitleText.child_yinsizc);
  }
  clickBtnServiceAgreement() {
    showSubject(ESubjectID.eServiceagree, CommonDialogTitleText.fuwuxiey);
  }
  clickeQuestionRule() {
    showSubject(ESubjectID.eQuestionRule, CommonDialogTitleText.game_rule);
  }
  clickBtnSdkList() {
    platform.openUrl(NetAddress.instance.THIRD_SDK_LIST_URL);
  }
  clickAbout() {
    kl.POPLAYER_MGR?.showAboutDialog();
  }

  clickBtnExitGame() {
    kl.POPLAYER_MGR?.showCommonDialog1({
      name: "dialog_exit_app_name",
      siblingIndex: EPopNodeSiblingIndex.eLoadingLayer,
      contentText: `<color=${edition().palette.faint}>确定退出${kl.CONFIG.GAME_NAME}吗？</color>`,
      leftBtnText: CommonDialogBtnText.cancel,
      rightBtnText: CommonDialogBtnText.confirm,
      rightCallback: () => {
        // The logout has to be sent before the app is told to exit.
        kl.NET.CA_PROXY.logoutReq();
        DUDAV.exitApp();
      },
    });
  }

  /** What it means is always read from the server, and only then may the player ask for it. */
  clickBtnLogoffAccount() {
    // The dialog opens inside the callback, so without the text there is no button that could
    // start `closeAccount`.
    kl.WAP_TOOLS.requestSubjectData(ESubjectID.eLogoffAccount, (contentText) => {
      kl.POPLAYER_MGR?.showBigTextDialog({
        title: "申请注销",
        contentText,
        leftBtnText: "我再想想",
        rightBtnText: "确定注销",
        rightCallback: closeAccount,
      });
    });
  }

  private get settings() {
    return kl.AUDIO_MGR.getSettingData();
  }

  private save(changes: Partial<SettingData>) {
    // The changes are laid over the present settings, so `{ bgIdx: 2 }` leaves the switches and
    // the suits as they were.
    kl.AUDIO_MGR.saveSettingData(Object.assign(this.settings, changes));
  }

  /** The mini game is left, and its account kept, by its platform. */
  private fitPlatform() {
    // Anything neither native nor in a browser counts as the mini game, which gets neither button.
    const isOwnApp = SystemMgr.isNative || SystemMgr.isBrowser;
    this.at("body/hall/buttons/btn_exit_game").active = isOwnApp && !kl.CONFIG.isAndroidHonor;
    this.at("body/hall/buttons/btn_logoff_account").active = isOwnApp;
    const hasSdkList = SystemMgr.isNative && NetAddress.instance.THIRD_SDK_LIST_URL !== "";
    this.at("body/hall/第三方信息共享清单").active = hasSdkList;
    this.part("body/hall/lb_currversion", Label).text = `当前版本：V${kl.CONFIG.GAME_VERSION}`;
  }

  private showLooks(panel: string) {
    const { from } = this;
    const { bgIdx, cardSuitIdx } = this.settings;
    for (const idx of [0, 1]) {
      // Nodes count from one and choices from zero: `idx` 0 belongs to `card_suit1`.
      const item = this.part(`${panel}/card_suit/card_suit${idx + 1}`, CardSuitModeItem);
      item.updateItem({ idx, selectIdx: cardSuitIdx, from });
    }
    this.at(`${panel}/bg_desk`).active = !kl.CONFIG.isNoctar;
    if (!kl.CONFIG.isNoctar) this.listCloths(this.part(`${panel}/bg_desk/list`, ScrollView), bgIdx);
  }

  /** A cloth whose picture cannot be had leaves a gap in the numbers. */
  private async listCloths(list: ScrollView, bgIdx: number) {
    // `idx` is the place in the whole list, not among the cloths shown. The saved `bgIdx` means
    // the same, so filtering the list beforehand would shift the choices.
    const cloths = MultiCategoryResourceManager.instance.getResourcesByCategory("gamebg");
    const shown = cloths.map(async ({ id, type }, idx) => {
      if (!PICTURES.includes(type)) return;
      // Added before anything is awaited, so the cloths keep their order however their pictures
      // arrive.
      const item = list.content.addChild(this.template("bg_item"));
      item.get(GameDeskBgItem)?.updateItem({ idx, selectIdx: bgIdx, from: this.from });
      const picture = MultiCategoryResourceManager.instance.getPictureUrl(id);
      if (!(await item.child("icon")!.get(Sprite)!.setRemote(picture))) item.destroy();
    });
    // Cloths without a picture are removed by now, so the list has its final length before it
    // scrolls.
    await Promise.all(shown);
    // The first cloth needs no scrolling. Index 2 of 5 cloths gives 2 / 4 = 0.5, the middle. An
    // index above 0 and below the length means at least two cloths, so the divisor is never 0.
    if (bgIdx > 0 && bgIdx < cloths.length) list.scrollTo({ x: bgIdx / (cloths.length - 1) }, 0.03);
  }
}

/** The player leaves as a stranger, but only once the server has done so too. */
async function closeAccount() {
  const { answer } = await ask({
    send: () => kl.NET.USER_PROXY.logoffAccountReq(),
  });
  // Without an answer the session and the stored account stay, and the player can go on.
  if (!answer) return;
  kl.NET.endSession();
  removeLocalAccount();
  kl.POPLAYER_MGR?.showToast("账号已注销");
  // The second's delay leaves the toast on screen before the app goes.
  clock.after(1000, () => DUDAV.exitApp());
}

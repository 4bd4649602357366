/*
 * Shows one VIP grade at a time, with its progress, benefits, free gift and paid offer, and claims
 * the last two for the player. It draws from USER_DATA; updateUI and claim ask the server for new
 * VIP records, and each answer event runs init, which redraws the whole page. The drawing methods,
 * the price and the claims all go by checkedVipGrade, so the arrows need only change it and
 * redraw.
 */
import { claimBonus } from "../../common/offers/claimBonus";
import { LoginPopDialogComponent, type Occasion } from "../../common/offers/LoginPopDialogComponent";
import { PopUpMgr } from "../../common/offers/PopUpMgr";
import { replyTo } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { EPopUpScene } from "../../core/TypeDefs";
import { AwardItem } from "../../core/widgets/AwardItem";
import { Button, Label, Layout, type Node, ProgressBar, RichText, ScrollView, Sprite } from "../../engine";
import { privilegesOf } from "../../net/records/vipPrivileges";
import { EBonusReqType } from "../../wire/bonuses";
import type { MagicCountInfo, VipGradeInfo } from "../../wire/messages";
import { badgeOf, linesOf, packOf } from "./gradeLook";

/** What no player can have: a price that the server has not told, or the goal of the last grade. */
const UNTOLD = 999_999_999;

/** Further lines move closer together, so that all have room. */
const SPACING = [30, 30, 30, 30, 20, 10];
const CLOSEST = 2;

/** So many goods stand beside each other; of more a part of the next one is seen. */
const IN_SIGHT = 3;

/** What each VIP grade brings, one at a time. */
export class VipInfoList extends LoginPopDialogComponent {
  protected override readonly popUp = "vip_propaganda";
  /** The grade that is shown. */
  checkedVipGrade = -1;
  /**
   * Set from a claim's start until it is refused or the renewed records have come; taps in between
   * are dropped.
   */
  private isClaiming = false;

  override onLoad() {
    this.init();
  }

  /** The player may have paid on another device. */
  override updateUI(occasion: Occasion) {
    super.updateUI(occasion);
    kl.NET.USER_PROXY.vipInfoReq();
  }

  override onEnable() {
    listen(this, { [EventDefs.User.user_vip_user_rsp]: () => this.init() });
  }

  /**
   * Runs again on each answer and page turn, so each part it calls must replace what it drew
   * before. Until records have come, the three sections stay hidden.
   */
  init() {
    const info = kl.DATACENTER.USER_DATA.userVipInfo;
    for (const part of ["grade", "gift", "offer"]) this.at(`body/${part}`).active = !!info;
    if (!info) return;
    // Only the first drawing with records picks a grade; later answers leave the player on the
    // page he has turned to.
    if (this.checkedVipGrade < 0) this.checkedVipGrade = this.reachedGrade;
    this.showGrade();
    this.showProgress();
    this.showBenefits();
    this.showGift();
    this.showOffer();
    const highest = Math.max(...info.gradeInfos.map(({ vipGrade }) => vipGrade));
    // turnTo checks no bounds: hiding the arrows at grade 1 and at the highest grade is what keeps
    // the page in range.
    this.at("body/iconArrowLeft").active = this.checkedVipGrade > 1;
    this.at("body/iconArrowRight").active = this.checkedVipGrade < highest;
  }

  clickBtnArrowLeft() {
    this.turnTo(this.checkedVipGrade - 1);
  }

  clickBtnArrowRight() {
    this.turnTo(this.checkedVipGrade + 1);
  }

  clickBtnReceive() {
    if (this.isReached) this.claim(EBonusReqType.eVipFreeGift);
  }

  /**
   * A running claim must be ruled out before the price is compared: the first purchase lowers the
   * diamonds before the button changes, so a second tap would otherwise be told of a lack. An
   * untold price ends at the toast too.
   */
  clickBtnBuy() {
    if (!this.isReached || this.isClaiming || this.checkedInfo?.spreeRecept) return;
    if (kl.DATACENTER.USER_DATA.diamond < this.price) {
      kl.POPLAYER_MGR?.showToast("钻石不足，无法领取");
      return;
    }
    this.reportPopUp("buy");
    this.claim(EBonusReqType.eVipSuperGift);
  }

  clickBtnUpLevel() {
    this.reportPopUp("jump");
    PopUpMgr.instance.stopPop();
    this.close();
    kl.POPLAYER_MGR?.showDiamondStore();
  }

  clickClose() {
    this.close();
  }

  private turnTo(grade: number) {
    this.checkedVipGrade = grade;
    this.init();
  }

  /** Whoever has never paid stands before the first grade. */
  private get reachedGrade() {
    // A grade of 0 becomes 1 here, but isReached compares the unchanged 0, so grade 1 is shown
    // first and can't be claimed yet.
    return kl.DATACENTER.USER_DATA.userVipGrade || 1;
  }

  private get isReached() {
    return kl.DATACENTER.USER_DATA.userVipGrade >= this.checkedVipGrade;
  }

  private get checkedInfo(): VipGradeInfo | undefined {
    const { gradeInfos = [] } = kl.DATACENTER.USER_DATA.userVipInfo ?? {};
    return gradeInfos.find(({ vipGrade }) => vipGrade === this.checkedVipGrade);
  }

  private get price(): number {
    const { userVipInfo } = kl.DATACENTER.USER_DATA;
    return privilegesOf(userVipInfo, this.checkedVipGrade)?.spree?.diamond ?? UNTOLD;
  }

  private showGrade() {
    const badge = this.part("body/grade/badge", Sprite);
    badge.picture = badgeOf(this.checkedVipGrade);
    badge.grey = !this.isReached || !kl.DATACENTER.USER_DATA.isVipValid();
  }

  private showProgress() {
    const { USER_DATA } = kl.DATACENTER;
    const { checkedVipGrade, reachedGrade } = this;
    // Behind are the grades below the player's own, and all of them once he has the highest: the
    // bar is full and no numbers show.
    const isBehind = checkedVipGrade < reachedGrade || reachedGrade >= USER_DATA.theMaxGrade;
    // Points count only for the grade he stands at: with a score of 300 and 600 needed the bar is
    // at 0.5 and reads 300/600, while the next grade starts from 0.
    const points = checkedVipGrade === reachedGrade ? (USER_DATA.userVipInfo?.score ?? 0) : 0;
    const needed = this.checkedInfo?.point ?? UNTOLD;
    this.part("body/grade/progress", ProgressBar).progress = isBehind ? 1 : points / needed;
    const isCounted = !isBehind && needed < UNTOLD;
    this.part("body/grade/lb_progress", Label).text = isCounted ? `${points}/${needed}` : "";
    this.at("body/grade/arrived").active = isBehind;
    this.at("body/grade/btn_uplevel").active = !isBehind;
  }

  private showBenefits() {
    const list = this.at("body/grade/benefits");
    const lines = linesOf(this.checkedInfo?.desc2 ?? "");
    list.removeAllChildren();
    for (const line of lines)
      list.addChild(this.template("benefit")).child("txt")!.get(RichText)!.text = line;
    list.get(Layout)!.spacingY = SPACING[lines.length] ?? CLOSEST;
  }

  private showGift() {
    const gift = this.at("body/gift");
    const info = this.checkedInfo;
    const isTaken = !!info?.freeGiftPackRecept;
    gift.child("got")!.active = isTaken;
    gift.child("btn_receive")!.active = !!info && !isTaken;
    gift.child("btn_receive")!.get(Button)!.interactable = this.isReached;
    this.showGoods(gift, info?.freeMagicCountInfo ?? [], isTaken);
  }

  private showOffer() {
    const offer = this.at("body/offer");
    const { spreeMagicCountInfo: goods = [], spreeRecept: isBought = false } = this.checkedInfo ?? {};
    // packOf gives nothing below grade 3: for grade 2, (2 - 3) / 2 rounds down to -1, where no
    // pack is. Grades 3 and 4 get pack 1, grade 12 pack 5. Without goods or a pack the locked part
    // shows instead of the offer.
    const pack = goods.length > 0 ? packOf(this.checkedVipGrade) : undefined;
    offer.active = !!pack;
    this.at("body/locked").active = !pack;
    if (!pack) return;
    offer.child("pack")!.get(Sprite)!.picture = pack;
    const button = offer.child("btn_buy")!;
    button.get(Button)!.interactable = this.isReached && !isBought;
    button.child("txt")!.get(Label)!.text = isBought ? "已领取" : `${this.price}钻石`;
    this.showGoods(offer, goods, isBought);
  }

  private showGoods(pack: Node, goods: readonly MagicCountInfo[], isTaken: boolean) {
    const scroll = pack.child("goods")!.get(ScrollView)!;
    scroll.content.removeAllChildren();
    scroll.content.get(Layout)!.spacingX = goods.length > IN_SIGHT ? 4 : 10;
    for (const item of goods) {
      const tile = scroll.content.addChild(this.template("goods")).get(AwardItem)!;
      tile.show(item);
      tile.part("award/icon", Sprite).grey = isTaken;
    }
    scroll.scrollToLeft();
  }

  /** What the player has come for by himself he may go on with. What has greeted him makes room for the next. */
  private async claim(type: EBonusReqType) {
    if (this.isClaiming) return;
    this.isClaiming = true;
    // Noted before the wait, as the arrows may turn the page meanwhile.
    const param1 = this.checkedVipGrade;
    const isFree = type === EBonusReqType.eVipFreeGift;
    const hasCome = await claimBonus(() => kl.NET.OTHERMSG_PROXY.otherBonusReq(type, { param1 }), isFree);
    // A refusal renews the records too, but only a success waits for them below.
    const news = replyTo({
      answer: EventDefs.User.user_vip_user_rsp,
      send: () => kl.NET.USER_PROXY.vipInfoReq(),
    });
    if (hasCome && this.isValid && this.from !== EPopUpScene.eUserClick) this.close();
    // Until then the button still offers what has come.
    if (hasCome) await news;
    this.isClaiming = false;
  }
}

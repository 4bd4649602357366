/*
 * Runs the dialog that gives gold and recorder items for a daily video. updateUI fills it from the
 * hall's bonus list and settles whether today's videos are used up, which decides how the button
 * looks and what a press does. A press goes through watchVideo and on to claimDailyVideo, while
 * buying an ad card claims directly. The dialog doesn't wait for the claim itself: it closes on
 * the server's notice that the award has come.
 */
import { claimDailyVideo } from "../../common/offers/claimDailyVideo";
import { LoginPopDialogComponent, type Occasion } from "../../common/offers/LoginPopDialogComponent";
import { PopUpMgr } from "../../common/offers/PopUpMgr";
import { AdMgr } from "../../common/videos/AdMgr";
import { VideoAdCard, VideoAdCardWay } from "../../common/videos/VideoAdCard";
import { watchVideo } from "../../common/videos/watchVideo";
import { EventDefs } from "../../core/EventDefs";
import { dressAs, showIcon } from "../../core/kit";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { EPopUpScene } from "../../core/TypeDefs";
import { isNoChargeFunction } from "../../core/utils/charging";
import { AwardItem } from "../../core/widgets/AwardItem";
import { Label } from "../../engine";
import { ActionKeyDefs } from "../../net/ActionKeyDefs";
import { TransmitAdCardChargeSUCC } from "../../net/items/award";
import { goodsIn } from "../../net/items/bonus";
import { EMagicEventSubType, EMagicFid, EMagicIssueType } from "../../wire/items";
import type { MagicCountInfo } from "../../wire/messages";
import { dropCard, foldCard } from "../dropCard";

const { Charge, Magic } = EventDefs;
const { eFid_Gold, eFid_Gd_JPQ_CNT, eFid_Gd_JPQ_DUR } = EMagicFid;
const { rewarddaily } = ActionKeyDefs.ad;
const { daily_start_money } = ActionKeyDefs.popUp;

/**
 * The award may be announced under either of these, after a video or through an ad card; both
 * close the dialog.
 */
const AFTER_VIDEO: readonly number[] = [EMagicEventSubType.eWatchAd, EMagicEventSubType.eAdCardAward];

/** What the hall gives for a video, some times a day. */
export class AdRewardDaily extends LoginPopDialogComponent {
  /**
   * Set by fill() and read on a press, so fill() has to run before the button is of use.
   */
  private isReceiveFinished = false;

  override updateUI(occasion: Occasion) {
    super.updateUI(occasion);
    this.fill();
    this.report("show");
  }

  override onEnable() {
    listen(this, {
      [Magic.magic_notify]: ({ issueType, eventSubType }) => {
        if (issueType === EMagicIssueType.eAdLobby && AFTER_VIDEO.includes(eventSubType)) this.close();
      },
      [Magic.buy_video_ad_card_merge_result]: () => {
        // Opened by the login, the dialog stays here and is closed by the magic_notify handler
        // once the claimed award arrives.
        if (this.from !== EPopUpScene.eLogin) this.close();
        this.report("finished");
        claimDailyVideo(TransmitAdCardChargeSUCC);
      },
      [Magic.not_video_ad_card]: () => void foldCard(this.at("body")),
      [Charge.ad_reward_daily_click_buy]: () => this.reportPopUp("buy"),
    });
  }

  clickBtnVideoAd() {
    // The button is only dressed as disabled and still takes presses, so this line is what stops a
    // further video.
    if (this.isReceiveFinished) return kl.POPLAYER_MGR?.showToast("今天视频奖励已领完，请明天再来~", 3);
    return watchVideo(AdMgr.getHallAdConf(), (step) => this.report(step), claimDailyVideo);
  }

  clickBtnX() {
    this.report("canceled");
    this.close();
  }

  /**
   * Three things decide the look: a valid ad card, videos left today, and whether charging is
   * possible.
   */
  private fill() {
    const { HALL_DATA, USER_DATA } = kl.DATACENTER;
    const list = HALL_DATA.hallVideoBonusInfo;
    const goods = list ? goodsIn(list) : [];
    this.show("gold", goods, [eFid_Gold], "");
    this.show("recorder", goods, [eFid_Gd_JPQ_CNT, eFid_Gd_JPQ_DUR], "x");
    const isSpared = USER_DATA.isAdCardValid();
    // A list that hasn't come counts like a keepCount of 0.
    this.isReceiveFinished = !list?.keepCount;
    const button = this.at("body/btn_take");
    // The icon stands for a video, so it is hidden when an ad card spares the player one or none
    // is left.
    showIcon(button, !isSpared && !this.isReceiveFinished);
    if (this.isReceiveFinished) {
      dressAs(button, "disabled");
      this.part("body/btn_take/txt", Label).text = "今日已领完";
    }
    // The card is offered just to those who could use it: no valid ad card yet, videos left and
    // charging possible. Otherwise its node is destroyed and the panel closes up.
    if (isSpared || this.isReceiveFinished || isNoChargeFunction()) dropCard(this.at("body"));
    else this.part("body/card", VideoAdCard).updateUI({ byWay: VideoAdCardWay.adRewardDaily });
  }

  /** Items that do the same count together. */
  private show(name: string, goods: readonly MagicCountInfo[], kinds: readonly number[], times: string) {
    // An item without magicInfo counts as kind 0. For the recorder, counts of 2 and 1 become one
    // cell with 3, drawn from the first item; with a sum of 0 the cell is hidden.
    const own = goods.filter(({ magicInfo }) => kinds.includes(magicInfo?.fid ?? 0));
    const count = own.reduce((sum, item) => sum + item.count, 0);
    this.at(`body/goods/${name}`).active = count > 0;
    if (own[0]) this.part(`body/goods/${name}`, AwardItem).show({ ...own[0], count });
    // Written after AwardItem.show, so that the label ends up with the sign given in times, as in
    // "x3".
    this.part(`body/goods/${name}/award/lb_cnt`, Label).text = times + count;
  }

  /**
   * The key must exist in rewarddaily, which the type of step enforces; the player's gold goes
   * along with it.
   */
  private report(step: keyof typeof rewarddaily) {
    kl.REPORT_MGR.report(rewarddaily[step], [kl.DATACENTER.USER_DATA.gold]);
  }

  /** When the login has opened it, nothing is reported. */
  protected override reportPopUp(step: "show" | "buy") {
    if (this.from !== EPopUpScene.eLogin) PopUpMgr.instance.reportPopUp(daily_start_money[step]);
  }
}

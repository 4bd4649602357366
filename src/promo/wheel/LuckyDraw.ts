/*
 * Runs the wheel from the list of prizes to the award dialog. A tap checks the turns left, shows a
 * video first if one is due, and asks the server for a turn; the notice that answers goes to
 * onPrize, which runs the lights and then calls showPrize. That shows the award and asks for the
 * list again, whose arrival redraws the wheel. The flag isLuckyIng locks the button meanwhile, so
 * each way out of a draw has to clear it.
 */
import { askForBonuses } from "../../common/offers/askForBonuses";
import { AdMgr } from "../../common/videos/AdMgr";
import { watchVideo } from "../../common/videos/watchVideo";
import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { showIcon } from "../../core/kit";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import type { Award, AwardData } from "../../core/popups/awards";
import { Component, Label } from "../../engine";
import { ActionKeyDefs } from "../../net/ActionKeyDefs";
import { itemsIn } from "../../net/items/notice";
import { EBonusListType, EBonusReqType } from "../../wire/bonuses";
import { CAME, EMagicEventSubType, EMagicIssueType } from "../../wire/items";
import type { RspOtherBonusList, UseMagicNotify } from "../../wire/messages";
import { keepDrawSecret, revealDraw } from "../secretDraw";
import { LuckyDrawPrize } from "./LuckyDrawPrize";
import { LuckydrawOddsItem } from "./LuckydrawOddsItem";
import { turnsIn } from "./turns";
import { WheelLights } from "./WheelLights";

const { eWheelList, eTurnWheel } = EBonusReqType;
const { eLuckDraw, eWatchAd, eAdCardAward } = EMagicEventSubType;
const { luckydraw } = ActionKeyDefs.ad;

/** The wheel of fortune. The server draws the prize, and the lights stop on it. */
export class LuckyDraw extends Component {
  /**
   * Undefined until the first list arrives; updateUI and a tap ask for it then.
   */
  private luckyDrawInfo: RspOtherBonusList | undefined;
  /** From the tap until the prize has been shown. */
  private isLuckyIng = false;
  /** It is the player's already, and waits for the lights. */
  private prize: (Award & Pick<AwardData, "bonusReqType">) | undefined;
  /**
   * Keeps the offer of a video from being reported again at each redraw.
   */
  private isShowFlagVideo = false;

  override onEnable() {
    listen(this, {
      [EventDefs.Other.bonus_list]: (bonusList) => {
        if (bonusList.reqType === EBonusListType.eWheel) this.updateUI({ bonusList });
      },
      // A prize may also come when nobody waits for it any more.
      [EventDefs.Magic.magic_notify]: (notice) => {
        // During a draw the notice is the answer that turn() waits for, and taking it here too
        // would handle the prize twice.
        if (!this.isDrawing && isFromWheel(notice)) this.onPrize(notice);
      },
    });
  }

  /** Who looks elsewhere meanwhile is told of his prize at once. */
  override onDisable() {
    // When the lights end later, onPrize calls showPrize once more, which finds no prize left and
    // opens no second dialog.
    if (this.prize) this.showPrize();
  }

  /**
   * Without a list in the argument it redraws from the last one.
   */
  updateUI({ bonusList = this.luckyDrawInfo }: { bonusList?: RspOtherBonusList }) {
    this.luckyDrawInfo = bonusList;
    if (!bonusList) return void askForBonuses(eWheelList);
    // Say 2 turns are used of 5, 3 of them for videos: 3 are left, and the next needs a video
    // since 2 >= 5 - 3.
    const { left, needsVideo } = turnsIn(bonusList);
    const isSpared = kl.DATACENTER.USER_DATA.isAdCardValid();
    // With a valid ad card the tip takes the place of the video icon.
    showIcon(this.at("btn_luckdraw"), needsVideo && !isSpared);
    this.at("turns/video_ad_card_tip").active = needsVideo && isSpared;
    if (needsVideo && !isSpared) this.reportOffer();
    this.part("turns/lbLuckyCount", Label).text = left > 0 ? `今日可免费抽${left}次` : "今天已领完";
    for (const [index, prize] of this.at("ndAward").inChildren(LuckyDrawPrize).entries()) {
      const item = bonusList.item[index];
      // Places beyond the end of the list are hidden.
      prize.node.active = !!item;
      if (item) prize.updateUI(item);
    }
    // Sorts a copy, the likeliest prize first. The list itself must keep its order, as onPrize
    // finds the place on the wheel by it.
    const byOdds = bonusList.item.toSorted((a, b) => Number(b.rate) - Number(a.rate));
    for (const [index, row] of this.at("ndLuckydrawOdds").inChildren(LuckydrawOddsItem).entries()) {
      const item = byOdds[index];
      row.node.active = !!item;
      if (item) row.updateUI(item);
    }
    // Blinking resets the lights, so a list that comes during a draw would break off their run.
    if (!this.isLuckyIng) this.lights.blink();
  }

  async clickBtnGo() {
    const { luckyDrawInfo: list } = this;
    if (!list) return this.updateUI({});
    const { used, total, needsVideo } = turnsIn(list);
    if (this.isDrawing) return kl.POPLAYER_MGR?.showToast("正在抽奖中~", 2);
    if (used >= total) return kl.POPLAYER_MGR?.showToast("你今天已经抽过奖了哦~", 3);
    // Set before the video starts, so that a second tap meanwhile gets the toast above.
    this.isLuckyIng = true;
    if (!needsVideo) return this.turn(false);
    const report = (step: keyof typeof luckydraw) => this.report(step);
    const hasTurned = await watchVideo(AdMgr.getBigWheelAdConf(), report, () => this.turn(true));
    // If no turn followed the video, nothing else would unlock the button. After a turn, turn()
    // and showPrize see to it.
    if (!hasTurned) this.isLuckyIng = false;
  }

  /** Also while a prize is on its way that the player has drawn before he left and came back. */
  private get isDrawing() {
    return this.isLuckyIng || !!kl.DATACENTER.USER_DATA.beforeDraw;
  }

  private async turn(afterAd: boolean) {
    this.isLuckyIng = true;
    // Comes before the request; showPrize reveals the draw again, or the line below does if no
    // notice came.
    keepDrawSecret();
    const notice = await turn(afterAd);
    if (notice) return this.onPrize(notice);
    this.isLuckyIng = false;
    revealDraw();
  }

  /**
   * Takes the prize from an awaited turn or from a notice that came by itself, hence it sets the
   * lock again.
   */
  private async onPrize(msg: UseMagicNotify) {
    const { info } = msg;
    this.isLuckyIng = true;
    this.prize = { bonusReqType: eTurnWheel, magics: itemsIn(msg), msg };
    // Both the item and its amount must match, as one item may be on the wheel in several amounts.
    const place = this.luckyDrawInfo?.item.findIndex(
      ({ magicId, magicData }) => magicId === info?.magicInfo?.magicID && magicData === info.count,
    );
    // The player may have left during the wait. Then, or if the prize isn't on the list, the
    // dialog comes without the lights.
    const isWatched = this.isValid && this.node.activeInHierarchy;
    if (isWatched && place !== undefined && place >= 0) await this.lights.runTo(place);
    this.showPrize();
  }

  private showPrize() {
    revealDraw();
    const { prize } = this;
    if (!prize) return;
    // Cleared before the dialog opens, so that a prize is shown once even if onDisable and the end
    // of the lights both call this.
    this.prize = undefined;
    this.isLuckyIng = false;
    kl.POPLAYER_MGR?.showAwardResultDialog(prize);
    // The turn has changed the counts; the new list comes in through bonus_list.
    kl.NET.OTHERMSG_PROXY.otherBonusReq(eWheelList);
  }

  private get lights() {
    return this.part("ndWinLight", WheelLights);
  }

  private reportOffer() {
    if (!this.isShowFlagVideo) this.report("show");
    this.isShowFlagVideo = true;
  }

  /**
   * Sends the turns used, the total and the player's gold with the step, so it needs a list.
   */
  private report(step: keyof typeof luckydraw) {
    if (!this.luckyDrawInfo) return;
    const { used, total } = turnsIn(this.luckyDrawInfo);
    kl.REPORT_MGR.report(luckydraw[step], [used, total, kl.DATACENTER.USER_DATA.gold]);
  }
}

/** Gives what the turn has brought. If it was refused, the player has been told why. */
async function turn(afterAd: boolean): Promise<UseMagicNotify | undefined> {
  // Only a notice that fits isFromWheel ends the wait; other items that come meanwhile are passed
  // over.
  const { answer } = await ask({
    send: () => kl.NET.OTHERMSG_PROXY.otherBonusReq(eTurnWheel, { afterAd }),
    answer: EventDefs.Magic.magic_notify,
    fits: isFromWheel,
    isEarned: afterAd,
  });
  return answer?.[0];
}

/** Free turns and those after a video come for different reasons. */
function isFromWheel({ eventType, issueType, eventSubType }: UseMagicNotify): boolean {
  if (eventType !== CAME) return false;
  if (issueType === EMagicIssueType.eSignMIT) return eventSubType === eLuckDraw;
  return (
    issueType === EMagicIssueType.eWheelAdMIT && (eventSubType === eWatchAd || eventSubType === eAdCardAward)
  );
}

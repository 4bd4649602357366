/*
 * Drives what the sign-up screens for single players and for teams share: the prize panels, the
 * way in, the list of those signed up and the strip of the last seconds. `begin` chooses the
 * panels and starts the timers, one of which keeps asking the server for the match detail.
 * `onSecond` works the sign-up state out again from the clock and from whether a detail has come.
 * Subclasses open the list themselves and may narrow `canSignUp`.
 */
import { oneAtATime } from "../../common/oneAtATime";
import { replyTo } from "../../core/ask";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { loadRemoteSpriteWithUrl } from "../../core/utils/pictures";
import { splitStringEvery3FromEnd } from "../../core/utils/texts";
import { Label, ScrollView, Sprite } from "../../engine";
import { EBonusReqType } from "../../wire/bonuses";
import { EMatchIconType, EMatchType } from "../../wire/matches";
import type { GDZVMatchInfo, RspInstMatchDetail } from "../../wire/messages";
import { CreatorControls } from "./CreatorControls";
import { IMSignupBase } from "./IMSignupBase";
import { SignedList } from "./SignedList";
import { SignupEntry } from "./SignupEntry";
import { SoonStrip } from "./SoonStrip";

const POOL_SECONDS = 60;
const SOON_SECONDS = 10;
/** The match may be closed, opened again or called off meanwhile. */
const NEWS_SECONDS = 5;

/** Where players wait for a match among others who have signed up, alone or with a partner. */
export abstract class SignupLobby extends IMSignupBase {
  private readonly whileFree = oneAtATime();

  onClickAwardDetail() {
    if (this.detailInfo) kl.POPLAYER_MGR?.open(PrefabConf.Hall.im_award_detail, this.detailInfo);
  }

  protected override begin(match: GDZVMatchInfo) {
    const isBuilt = match.matchType === EMatchType.eSelfBuild;
    // Exactly one of the three panels shows: the rule for a match that a player has built,
    // otherwise the pool if `isTesmoSP` is set, and the picture if not.
    const hasPool = !isBuilt && kl.CONFIG.isTesmoSP;
    this.at("body/nd_rule").active = isBuilt;
    this.at("body/nd_prizePool").active = hasPool;
    this.at("body/nd_prize_match").active = !isBuilt && !hasPool;
    this.at("body/ways/btn_share_match").active = kl.CONFIG.USE_SHARE;
    // The delay of 0 brings the first amount at once and not only after a minute.
    if (hasPool) this.schedule(this.refreshPrizePool, POOL_SECONDS, Infinity, 0);
    this.schedule(() => this.whileFree(() => this.askForDetail()), NEWS_SECONDS);
    super.begin(match);
    // Left until after `super.begin`, which takes in the match, because the picture's address
    // needs `matchId`.
    if (!isBuilt && !hasPool) this.updateIconPrize();
  }

  protected override refreshSignStatus() {
    const { matchInfo, isOver } = this;
    if (!matchInfo) return;
    this.part("body/entry", SignupEntry).show(matchInfo, {
      isSigned: this.isSigned,
      isOpen: this.canSignUp,
      isOver,
      needsVideo: this.needsVideo,
    });
    this.part("body/ways/creator", CreatorControls).show(matchInfo);
  }

  protected override setSigned(isSigned: boolean) {
    super.setSigned(isSigned);
    // Without this the player's own entry would come or go only with the list's refresh every 15
    // seconds.
    this.signed.list.refresh();
  }

  protected override showDetail({ awards }: RspInstMatchDetail) {
    this.at("body/ways/btn_award_detail").active = awards.length > 0;
    const rule = this.part("body/nd_rule/lbRule/view/content/txt", Label);
    // The detail comes again and again, and an unchanged rule must not throw a reading player back
    // to the top.
    if (rule.text === this.matchInfo!.matchRule) return;
    rule.text = this.matchInfo!.matchRule;
    this.part("body/nd_rule/lbRule", ScrollView).scrollToTop();
  }

  protected override onSecond(left: number) {
    super.onSecond(left);
    // Sign-up ends by the clock and not by a message, so the state has to be drawn again as time
    // passes.
    this.refreshSignStatus();
    const strip = this.part("body/nd_start", SoonStrip);
    // A signed-up player sees the strip from 10 down to 1; at 11 and at 0 it is hidden.
    if (left > 0 && left <= SOON_SECONDS && this.isSigned) strip.show(left);
    else strip.hide();
  }

  protected get canSignUp() {
    return !!this.detailInfo && this.isInTime;
  }

  /** Whether nobody can sign up any more. */
  protected get isOver() {
    // Before the first detail both this and `canSignUp` are false, so the screen neither offers
    // the sign-up nor calls it over.
    return !!this.detailInfo && !this.isInTime;
  }

  private get isInTime() {
    // The end itself no longer counts: with an end of 1000, a time of 999 is in time and 1000 is
    // not.
    return !!this.matchInfo && this.matchInfo.signEndTime > kl.DATACENTER.COMMON_DATA.nowTime;
  }

  protected get signed() {
    return this.part("body/signed", SignedList);
  }

  /** The trophy stays where the operator has no picture of the first prize. */
  private updateIconPrize() {
    const url = kl.WAP_TOOLS.getMatchIconUrl(EMatchIconType.eMatchFirst, this.matchId);
    loadRemoteSpriteWithUrl(this.part("body/nd_prize_match", Sprite), url, "contain");
  }

  /**
   * An arrow function in a field keeps its `this` when it is handed to `schedule`.
   */
  private readonly refreshPrizePool = async () => {
    const { answer } = await replyTo({
      send: () => kl.NET.OTHERMSG_PROXY.otherBonusReq(EBonusReqType.eTicketPrizePool),
    });
    const amount = answer?.[0].reason;
    // The screen may have been destroyed during the wait. Without an amount the last text stays.
    if (!amount || !this.isValid) return;
    this.part("body/nd_prizePool/txt", Label).text = `￥${splitStringEvery3FromEnd(amount).join(",")}`;
  };
}

/*
 * Offers gold for a video and claims it at most once. The offer's reqType picks its terms from a
 * table, which give the words, the ad to play and the award to claim. Help after bankruptcy can
 * also be taken at once, without a video. updateUI has to run before any button is pressed, since
 * the buttons read the offer that it stores.
 */
import { type ClaimDetails, claimVideoAward } from "../common/offers/claimBonus";
import { AdMgr } from "../common/videos/AdMgr";
import type { AdUnit } from "../common/videos/adUnits";
import { watchVideo } from "../common/videos/watchVideo";
import { kl } from "../core/kl";
import { PopDialogComponent } from "../core/popups/PopDialogComponent";
import { Digits, Label } from "../engine";
import { EAdAwardType, EBonusListType } from "../wire/bonuses";
import type { GameZoneInfo, RspOtherBonusList } from "../wire/messages";

const { eBankrupt2, eBankruptDouble2 } = EAdAwardType;

/**
 * An entry without a unit or an award has only its words, and the video button then does nothing.
 */
interface Terms {
  tip: (offer: RspOtherBonusList) => string;
  unit?: () => AdUnit;
  award?: EAdAwardType;
}

/**
 * A param of 2 reads 双, and others stay as they are, so 3 gives 3倍 in the tip.
 */
const timesOf = ({ param }: RspOtherBonusList) => (Number(param) === 2 ? "双" : param);

/** The player may take it as it is, or several times over after a video. */
const HELP: Terms = {
  tip: (offer) => `看视频可领${timesOf(offer)}倍破产补助~（还可领取${offer.keepCount}/${offer.prospect})`,
  unit: AdMgr.getBankruptAdConf,
  award: eBankruptDouble2,
};

/**
 * Both kinds of bankruptcy point to the same HELP object. isHelp compares by identity, so a copy
 * with equal contents would not count as help.
 */
const TERMS: Partial<Record<number, Terms>> = {
  [EBonusListType.eBrokenDoubleVideoAd]: HELP,
  [EBonusListType.eBrokenDoubleVideoAdForNewUser]: HELP,
  [EBonusListType.eNewUserVideoAd]: {
    tip: () => "",
    unit: AdMgr.getNewUserLoseAdConf,
    award: EAdAwardType.eLose,
  },
  [EBonusListType.eWinVideoAd]: {
    tip: () => "哇，天降福利，看视频可以直接领取哦！",
    unit: AdMgr.getWinAdConf,
    award: EAdAwardType.eWin,
  },
  [EBonusListType.eLoseVideoAd_Old]: {
    tip: () => "看视频触发一次免输，让你拿回上一局输的所有金币哦~",
  },
  [EBonusListType.eNoGoldVideoAd]: {
    tip: () => "看视频可领取金币继续玩哦~",
    unit: AdMgr.getNoGoldAdConf,
    award: EAdAwardType.eNotEnough,
  },
};

interface VideoAdData {
  bonusInfo: RspOtherBonusList;
  zoneInfo?: GameZoneInfo;
}

/** Gold for a video, as earlier servers offer it. */
export class VideoAdDialog extends PopDialogComponent {
  private offer!: RspOtherBonusList;
  private zoneInfo: GameZoneInfo | undefined;
  /**
   * Stays true after the first claim, so a second press before the dialog is gone claims nothing.
   */
  private isTaken = false;

  /**
   * The zone is fixed when the offer is shown, from the data given or else from the current game.
   * An offer whose reqType has no terms gets an empty tip.
   */
  updateUI({ bonusInfo, zoneInfo = kl.DATACENTER.GAME_DATA.zoneInfo }: VideoAdData) {
    this.offer = bonusInfo;
    this.zoneInfo = zoneInfo;
    const { isHelp } = this;
    const isWelcome = bonusInfo.reqType === EBonusListType.eNewUserVideoAd;
    const [gold] = bonusInfo.item;
    this.part("body/tip", Label).text = this.terms?.tip(bonusInfo) ?? "";
    this.at("body/free").active = isWelcome;
    this.at("body/gold").active = !isWelcome && !!gold;
    // Only the first item of the offer is counted. Without one the text is 0, but the node is
    // hidden by the line before.
    this.part("body/gold", Digits).text = String(gold?.magicData ?? 0);
    this.at("body/btn_close").active = !isHelp;
    this.at("body/btn_cancel").active = !isHelp;
    this.at("body/btn_take_broken").active = isHelp;
    // With a param of 2 the button says 领双倍.
    if (isHelp) this.part("body/btn_take/txt", Label).text = `领${timesOf(bonusInfo)}倍`;
  }

  clickBtnVideoAd() {
    const { award, unit } = this.terms ?? {};
    if (!unit || !award) return;
    watchVideo(
      unit(),
      () => {},
      () => this.take(award),
    );
  }

  /**
   * Leaving help takes the plain award without a video, so the player doesn't lose it. Other
   * offers just close.
   */
  clickBtnX() {
    if (this.isHelp) this.take(eBankrupt2);
    else this.close();
  }

  clickBtnCancel() {
    this.clickBtnX();
  }

  clickBtnTakeBankrupt() {
    if (this.isHelp) this.take(eBankrupt2);
  }

  private get terms() {
    return TERMS[this.offer.reqType];
  }

  private get isHelp() {
    return this.terms === HELP;
  }

  /**
   * Marks the offer as taken before claiming, and closes without waiting for an answer.
   */
  private take(award: EAdAwardType) {
    if (this.isTaken) return;
    this.isTaken = true;
    // Only help sends the zone, as text, with 0 when no zone is known.
    const details: ClaimDetails = this.isHelp ? { strParam1: String(this.zoneInfo?.zoneAdaptID ?? 0) } : {};
    claimVideoAward(award, details);
    if (award === EAdAwardType.eLose) kl.DATACENTER.GAME_DATA.overBonusInfo = undefined;
    this.close();
  }
}

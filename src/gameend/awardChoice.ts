/*
 * Decides what the award dialog offers: its buttons, its tip and the count shown on an item.
 * buttonsFor and tipFor both ask offerIn first; gold still to be taken is judged by amount and
 * video multiple, anything else by the notice and the items that came with it. Nothing is changed
 * here, but the answers also depend on the session's gold, zone and video switch, so the same data
 * can give other buttons later.
 */
import { kl } from "../core/kl";
import type { AwardData } from "../core/popups/awards";
import { isDressUp } from "../core/TypeDefs";
import { admits } from "../core/utils/rooms";
import { EBonusReqType } from "../wire/bonuses";
import { EMagicEventSubType, EMagicIssueType, EMagicType } from "../wire/items";
import type { MagicCountInfo, RspOtherBonusList, UseMagicNotify } from "../wire/messages";

/** What a player may do about an award; each is a button of the dialog. */
export type AwardButton =
  | "btn_ok"
  | "btn_take_broken"
  | "btn_take_and_play_game"
  | "btn_broken_double2"
  | "btn_broken_double4"
  | "btn_video_double"
  | "btn_take_real"
  | "btn_box"
  | "btn_up_dress"
  | "btn_take_timescard"
  | "btn_play_game"
  | "btn_close"
  | "btn_close_take";

const Issue = EMagicIssueType;
const Sub = EMagicEventSubType;

const AD_RELIEFS: readonly number[] = [
  Issue.eAdLackMoney,
  Issue.edAdGameLoseAd,
  Issue.edAdLackMoneyAd,
  Issue.eLackMoneyMIT,
  Issue.eLackMoney2MIT,
];
const AFTER_VIDEO: readonly number[] = [Sub.eWatchAd, Sub.eAdCardAward];
const DAILY_GIFTS: readonly number[] = [Sub.eSignin, Sub.eLuckDraw];
const INVITED_FRIEND = 102001;

export const isRealGoods = ({ magicInfo }: MagicCountInfo) => magicInfo?.magicType === EMagicType.eMaterial;
export const isClothing = ({ magicInfo }: MagicCountInfo) => isDressUp(magicInfo);

/** The gold that the player may take, if that is what the dialog is about. */
export const offerIn = ({ bankruptcyBonusInfo, bonusInfo }: AwardData) => bankruptcyBonusInfo ?? bonusInfo;

/** By how much a video multiplies an offer; 0 without one. */
export const multipleOf = (offer: RspOtherBonusList | undefined) => Number(offer?.param) || 0;

export function buttonsFor(data: AwardData): AwardButton[] {
  const { bonusInfo, zoneInfo, msg } = data;
  // With both kinds of offer present, the bankruptcy help wins.
  const offer = offerIn(data);
  if (!offer) return msg ? buttonsForAward(data, msg) : buttonsForItems(data);
  const amount = offer.item[0]?.magicData ?? 0;
  // The comparison by identity shuts out bankruptcy help, which never leads straight into a game.
  // For a gift the gold is counted as if already taken: 900 owned and 100 offered make 1000. An
  // empty offer has amount 0 and doesn't lead on either.
  const goesOn = offer === bonusInfo && amount > 0 && zoneInfo && admits(zoneInfo, ownGold() + amount);
  return [
    ...videoButtons(multipleOf(offer)),
    ...(goesOn ? (["btn_take_and_play_game", "btn_close_take"] as const) : (["btn_take_broken"] as const)),
  ];
}

function videoButtons(multiple: number): AwardButton[] {
  if (!kl.CONFIG.USE_VIDEO_AD || multiple < 2) return [];
  // Multiples above 2 share one button, so 3 also gives btn_broken_double4; the tip names the real
  // number.
  return [multiple === 2 ? "btn_broken_double2" : "btn_broken_double4"];
}

function buttonsForAward(data: AwardData, msg: UseMagicNotify): AwardButton[] {
  if (isRelief(msg)) {
    const { zoneInfo } = kl.DATACENTER.GAME_DATA;
    // Unlike in buttonsFor, no amount is added to the player's gold, and just the zone's minimum
    // is tested. The zone comes from the session, not from the dialog's data.
    return zoneInfo && ownGold() >= zoneInfo.fortuneMin ? ["btn_play_game", "btn_close"] : ["btn_ok"];
  }
  if (!isDoublable(msg)) return buttonsForItems(data);
  return kl.CONFIG.USE_VIDEO_AD ? ["btn_video_double", "btn_ok"] : ["btn_ok"];
}

function buttonsForItems({ magics = [], bonusReqType }: AwardData): AwardButton[] {
  // Real goods are tested before clothes, so a mixed award gets the buttons for goods. An empty
  // list falls through to the last line.
  if (magics.some(isRealGoods)) return ["btn_take_real", "btn_ok", "btn_box"];
  if (magics.some(isClothing)) return ["btn_up_dress", "btn_close"];
  return bonusReqType === EBonusReqType.eTimesCardAward ? ["btn_take_timescard"] : ["btn_ok"];
}

/** Gold that a video has brought to a player who had too little. */
function isRelief({ issueType, eventSubType }: UseMagicNotify): boolean {
  // This issue type is settled here by a single sub type and never reaches the list below.
  if (issueType === Issue.eBrokenMIT) return eventSubType === Sub.eBrokenDouble;
  return AD_RELIEFS.includes(issueType) && AFTER_VIDEO.includes(eventSubType);
}

function isDoublable({ issueType, eventSubType }: UseMagicNotify): boolean {
  const isDailyGift = issueType === Issue.eSignMIT && DAILY_GIFTS.includes(eventSubType);
  // The calendar's sign-in counts whatever the issue type is.
  return isDailyGift || eventSubType === Sub.eCalendarSignin;
}

/** The award of a day's sign-in comes with its single count, also when a video has doubled it. */
export function shownCount({ count }: MagicCountInfo, msg: UseMagicNotify | undefined): number {
  // A count of 3 is shown as 6 after a video; without a notice it stays 3.
  return msg?.issueType === Issue.eSignMIT && AFTER_VIDEO.includes(msg.eventSubType) ? 2 * count : count;
}

export function tipFor(data: AwardData): string {
  const { bonusInfo, magics = [], msg, bonusReqType } = data;
  const offer = offerIn(data);
  if (offer) return tipForOffer(offer, offer === bonusInfo);
  // A task's notice ends here even without a tip, so clothes won by a task don't get the hint
  // about the wardrobe.
  if (msg?.issueType === Issue.eTaskMIT) {
    return msg.eventId === INVITED_FRIEND ? "成功邀请一位用户，奖励" : "";
  }
  if (msg?.issueType === Issue.eActivityMIT) return "完成活动任务，奖励";
  if (magics.some(isClothing)) return "可前往背包换装查看";
  return bonusReqType === EBonusReqType.eTimesCardAward ? tipForTimesCard() : "";
}

function tipForOffer(offer: RspOtherBonusList, isGift: boolean): string {
  const multiple = multipleOf(offer);
  if (!kl.CONFIG.USE_VIDEO_AD || multiple <= 1) return "";
  // 2 is written as a word; other multiples appear as sent, so "3" gives "3倍".
  const times = multiple === 2 ? "双" : offer.param;
  return isGift
    ? `看视频可领${times}倍金币~`
    : `看视频可领${times}倍破产补助~（还可领取${offer.keepCount}/${offer.prospect})`;
}

function tipForTimesCard(): string {
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  const { benefitsTimes = 0, userBenefitsCount = 0 } =
    GAME_DATA.getUserDataByUserID(USER_DATA.userID)?.gdPlayer ?? {};
  // What is left of the total: 10 times with 3 used show 7/10. A player without table data gets
  // 0/0.
  return `超值次卡奖励:${benefitsTimes - userBenefitsCount}/${benefitsTimes}次`;
}

const ownGold = () => kl.DATACENTER.USER_DATA.gold;

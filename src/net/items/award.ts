import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import type { Award } from "../../core/popups/awards";
import { EMagicEventSubType, EMagicFid, EMagicIssueType } from "../../wire/items";
import type { UseMagicNotify } from "../../wire/messages";
import type { RegisterAward } from "../records/UserData";
import { cardIn } from "./cards";
import { keepFirstGift } from "./firstGift";
import { fidOf } from "./notice";
import { exchangeDiamonds } from "./purchase";

const { Charge, Dialog, Magic, User } = EventDefs;

declare module "../../core/EventDefs" {
  interface EventArgs {
    "Dialog.show_newuser_gift": [award: RegisterAward];
    "Dialog.show_grade_up_award": [award: Award & { grade: number }];
    "Magic.buy_video_ad_card": [notice: UseMagicNotify];
  }
}

/** Goes with a claim that follows the purchase of an ad card, and comes back with the award: both are shown together. */
export const TransmitAdCardChargeSUCC = "TransmitAdCardChargeSUCC";

type Kinds = readonly number[];

const HELP: Kinds = [
  EMagicIssueType.eBrokenMIT,
  EMagicIssueType.eLackMoneyMIT,
  EMagicIssueType.eLackMoney2MIT,
];
const WHEEL_TURNS: Kinds = [EMagicEventSubType.eWatchAd, EMagicEventSubType.eAdCardAward];
const GRADES: Kinds = [EMagicIssueType.eGradeUpMIT, EMagicIssueType.eGradeCompensateMIT];
const MATCHES: Kinds = [
  EMagicIssueType.eInstMatchMIT,
  EMagicIssueType.ePlayTaskMIT,
  EMagicIssueType.eTaskLotteryMIT,
];
const TASKS: Kinds = [EMagicIssueType.eTaskMIT, EMagicIssueType.eActivityMIT];
/** Friends bring these when they follow the player's link, and they may do so in the middle of his deal. */
const FROM_FRIENDS: Kinds = [EMagicIssueType.eShareMIT, EMagicIssueType.eActivityMIT];

/** Decides how the player hears of what he was granted, and whether by a dialog at all. */
export function showAward(award: Award) {
  const { issueType, info } = award.msg;
  if (isShownByItsScreen(award.msg)) return;
  if (issueType === EMagicIssueType.eCWLBMoneyMIT) kl.DATACENTER.GAME_DATA.saveGamePopInfo(award.msg);
  else if (fidOf(info) === EMagicFid.eFid_AD_Card) keepAdCard(award.msg);
  else if (issueType === EMagicIssueType.eNewUserMIT) welcome(award);
  else if (GRADES.includes(issueType)) {
    EventMgr.emit(Dialog.show_grade_up_award, { ...award, grade: award.msg.eventId });
  } else if (!MATCHES.includes(issueType)) showResult(award);
}

/** Of help, the wheel, times cards and won gold the screens tell that the player took them from. */
function isShownByItsScreen({ issueType, eventSubType }: UseMagicNotify) {
  if (eventSubType === EMagicEventSubType.eTimesCard) return true;
  if (HELP.includes(issueType)) return eventSubType === EMagicEventSubType.eBroken;
  if (issueType === EMagicIssueType.eSignMIT) return eventSubType === EMagicEventSubType.eLuckDraw;
  if (issueType === EMagicIssueType.eWheelAdMIT) return WHEEL_TURNS.includes(eventSubType);
  return issueType === EMagicIssueType.eWinMoneyMIT && eventSubType !== EMagicEventSubType.eWatchAd;
}

function keepAdCard(notice: UseMagicNotify) {
  kl.DATACENTER.USER_DATA.videoAdCardMagicCountInfo = notice.info;
  EventMgr.emit(Magic.buy_video_ad_card, notice);
}

/** The hall shows what a new player gets for his registration. */
function welcome(award: Award) {
  const gift = { ...award, times: 1 };
  if (award.msg.eventSubType === EMagicEventSubType.eRegisterAward) keepFirstGift(gift);
  else EventMgr.emit(Dialog.show_newuser_award, gift);
}

function showResult({ magics, msg }: Award) {
  const { videoAdCardMagicCountInfo: adCard } = kl.DATACENTER.USER_DATA;
  if (TASKS.includes(msg.issueType)) EventMgr.emit(User.share_task_award);
  const isPlaying = kl.DATACENTER.GAME_DATA.startData?.isOver === false;
  if (isPlaying && FROM_FRIENDS.includes(msg.issueType)) return tellInPassing(magics);
  if (!exchangeDiamonds(msg, magics)) {
    const hasAdCard = adCard && msg.transmit === TransmitAdCardChargeSUCC;
    EventMgr.emit(Dialog.show_award_result_dialog, { msg, magics: hasAdCard ? [adCard, ...magics] : magics });
  }
  if (cardIn(msg)) EventMgr.emit(Charge.charge_month_card_succ);
}

/** No dialog covers the cards. */
function tellInPassing(magics: Award["magics"]) {
  const goods = magics.map(({ count, magicInfo }) => count + (magicInfo?.magicName ?? ""));
  kl.POPLAYER_MGR?.showToast(`好友来了，获得${goods.join("、")}`);
}

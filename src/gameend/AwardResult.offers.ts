import { EContinueType } from "../cards/GameEnums";
import { AdMgr } from "../common/videos/AdMgr";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { admits } from "../core/utils/rooms";
import { Button } from "../engine";
import { ActionKeyDefs } from "../net/ActionKeyDefs";
import { EMagicIssueType } from "../wire/enums";
import { EAdAwardType, EBonusListType, EBonusReqType, EMagicEventSubType } from "../wire/kinds";
import type { UseMagicNotify } from "../wire/messages";
import type { AwardResult } from "./AwardResult";
import { offerIn } from "./awardChoice";

const { Guandan, Lobby } = EventDefs;

/** The notices by which gold arrives that was taken for want of it. */
const HELP: readonly number[] = [
  EMagicIssueType.eBrokenMIT,
  EMagicIssueType.eLackMoneyMIT,
  EMagicIssueType.eLackMoney2MIT,
];

/** How a gift is claimed, by the kind of its list. */
const GIFTS: Partial<Record<number, EAdAwardType>> = {
  [EBonusListType.eNoGoldAddGift]: EAdAwardType.eNotEnoughAddEnough,
  [EBonusListType.eNoGoldGift]: EAdAwardType.eNotEnoughAdd,
};

/** Takes the gold that the dialog offers; once, since it comes a moment later. */
export function takeOffer(dialog: AwardResult, doubled: boolean) {
  const { bonusInfo, bankruptcyBonusInfo, zoneInfo } = dialog.param;
  const zoneId = zoneInfo?.zoneAdaptID ?? 0;
  if (zoneId <= 0) return;
  for (const button of dialog.node.inChildren(Button)) button.interactable = false;
  const { OTHERMSG_PROXY } = kl.NET;
  if (bonusInfo) {
    const award = GIFTS[bonusInfo.reqType];
    if (award) OTHERMSG_PROXY.videoAdAwardReq(award, { strParam1: String(zoneId), afterAd: doubled });
    kl.DATACENTER.GAME_DATA.removeGamePopInfo(bonusInfo);
  } else if (bankruptcyBonusInfo) {
    const award = doubled ? EAdAwardType.eBankruptDouble2 : EAdAwardType.eBankrupt2;
    OTHERMSG_PROXY.videoAdAwardReq(award, { strParam1: String(zoneId) });
    kl.REPORT_MGR.report(ActionKeyDefs.ad.click_game_over_ad_coin_ing, [zoneId]);
  }
  dialog.destroyNode();
}

/** What was taken to play at once has come. */
export function onHelpCame(dialog: AwardResult, { issueType, eventSubType }: UseMagicNotify) {
  if (!dialog.toPlayGame || !HELP.includes(issueType) || eventSubType !== EMagicEventSubType.eBroken) return;
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  if (GAME_DATA.zoneInfo && admits(GAME_DATA.zoneInfo, USER_DATA.gold)) playOn(dialog);
}

/** The next deal at the table, or a table from the hall. */
export function playOn(dialog: AwardResult) {
  const { gamePlayID, zoneInfo } = kl.DATACENTER.GAME_DATA;
  dialog.toPlayGame = false;
  if (gamePlayID > 0) {
    EventMgr.emit(Guandan.click_btn_continue, { param: EContinueType.eByUserHistory, zoneInfo });
  } else EventMgr.emit(Lobby.click_game_zone, zoneInfo);
  dialog.node.destroy();
}

/** Shows the video that doubles the award. With an ad card none is needed. */
export function doubleAward(dialog: AwardResult) {
  const ad = adFor(dialog);
  if (!ad) return;
  if (kl.DATACENTER.USER_DATA.isAdCardValid()) return onVideoWatched(dialog, ad.tag);
  dialog.reportAdMessage("click");
  AdMgr.showVideoAd(ad.adId, ad.tag);
}

function adFor({ param }: AwardResult) {
  if (offerIn(param)) return AdMgr.getBankruptAdConf();
  const isSignIn = param.msg?.eventSubType === EMagicEventSubType.eCalendarSignin;
  const claimed = isSignIn ? EBonusReqType.eSignin : param.bonusReqType;
  if (claimed === EBonusReqType.eSignin) return AdMgr.getSignAdConf();
  return claimed === EBonusReqType.eTurnWheel ? AdMgr.getBigWheelAdConf() : undefined;
}

export function onVideoWatched(dialog: AwardResult, tag: string) {
  const claim = (award: EAdAwardType) => {
    kl.NET.OTHERMSG_PROXY.videoAdAwardReq(award);
    dialog.destroyNode();
  };
  if (tag === AdMgr.getSignAdConf().tag) claim(EAdAwardType.eSignIn);
  if (tag === AdMgr.getBigWheelAdConf().tag) claim(EAdAwardType.eBigWheel);
  if (tag === AdMgr.getBankruptAdConf().tag) takeOffer(dialog, true);
  dialog.reportAdMessage("finished");
}

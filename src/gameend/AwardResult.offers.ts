/*
 * Leads the player from the award dialog to gold, to a doubling video or to the next deal. A click
 * either takes the offer directly or goes through doubleAward, which picks the video and the claim
 * that belongs to it. Claims end up in take, which hides the dialog, waits for the answer and then
 * plays on or destroys the node. The dialog carries the state between these steps, above all param
 * and toPlayGame.
 */
import { type ClaimDetails, claimVideoAward } from "../common/offers/claimBonus";
import { AdMgr } from "../common/videos/AdMgr";
import { watchVideo } from "../common/videos/watchVideo";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { admits } from "../core/utils/rooms";
import { ActionKeyDefs } from "../net/ActionKeyDefs";
import { EAdAwardType, EBonusListType, EBonusReqType } from "../wire/bonuses";
import { EMagicEventSubType } from "../wire/items";
import { EContinueType } from "../wire/table";
import type { AwardResult } from "./AwardResult";
import { offerIn } from "./awardChoice";

const { Guandan, Lobby } = EventDefs;

/** How a gift is claimed, by the kind of its list. */
const GIFTS: Partial<Record<number, EAdAwardType>> = {
  [EBonusListType.eNoGoldAddGift]: EAdAwardType.eNotEnoughAddEnough,
  [EBonusListType.eNoGoldGift]: EAdAwardType.eNotEnoughAdd,
};

/** Takes the gold that the dialog offers. */
export function takeOffer(dialog: AwardResult, afterAd: boolean) {
  const { bonusInfo, bankruptcyBonusInfo, zoneInfo } = dialog.param;
  const zoneId = zoneInfo?.zoneAdaptID ?? 0;
  // Without a zone there is nothing to claim for, and the dialog stays as it is.
  if (zoneId <= 0) return;
  const strParam1 = String(zoneId);
  if (bonusInfo) {
    kl.DATACENTER.GAME_DATA.removeGamePopInfo(bonusInfo);
    // Kinds that GIFTS doesn't list have no claim, so for them the dialog just ends.
    const award = GIFTS[bonusInfo.reqType];
    if (award) takeVideoAward(dialog, award, { strParam1, afterAd });
    else dialog.node.destroy();
  } else if (bankruptcyBonusInfo) {
    // Here the kind of award itself says whether a video was seen, while a gift passes afterAd
    // along in the details.
    const award = afterAd ? EAdAwardType.eBankruptDouble2 : EAdAwardType.eBankrupt2;
    takeVideoAward(dialog, award, { strParam1 });
    kl.REPORT_MGR.report(ActionKeyDefs.ad.click_game_over_ad_coin_ing, [zoneId]);
  }
}

const takeVideoAward = (dialog: AwardResult, award: EAdAwardType, details?: ClaimDetails) =>
  take(dialog, claimVideoAward(award, details));

/** Puts the dialog out of sight, and ends it when the award has come or is refused. */
export async function take(dialog: AwardResult, claim: Promise<boolean>) {
  // Hidden but not destroyed: destroying it now would send the closing event before the claim is
  // answered.
  if (dialog.isValid) dialog.node.active = false;
  const hasCome = await claim;
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  const wantsToPlay = hasCome && dialog.isValid && dialog.toPlayGame;
  // The gold is compared after the claim, so what has just been won counts towards entry to the
  // zone.
  if (wantsToPlay && GAME_DATA.zoneInfo && admits(GAME_DATA.zoneInfo, USER_DATA.gold)) playOn(dialog);
  else dialog.node.destroy();
}

/** The next deal at the table, or a table from the hall. */
export function playOn(dialog: AwardResult) {
  const { gamePlayID, zoneInfo } = kl.DATACENTER.GAME_DATA;
  if (gamePlayID > 0) {
    EventMgr.emit(Guandan.click_btn_continue, { param: EContinueType.eByUserHistory, zoneInfo });
  } else EventMgr.emit(Lobby.click_game_zone, zoneInfo);
  dialog.node.destroy();
}

/** Shows the video that doubles the award. */
export function doubleAward(dialog: AwardResult) {
  const double = doublingOf(dialog);
  if (double) watchVideo(double.unit, (step) => dialog.reportAdMessage(step), double.take);
}

function doublingOf(dialog: AwardResult) {
  const { param } = dialog;
  // An offer goes before the kinds of award below, whatever bonusReqType says.
  if (offerIn(param)) return { unit: AdMgr.getBankruptAdConf(), take: () => takeOffer(dialog, true) };
  const isSignIn = param.msg?.eventSubType === EMagicEventSubType.eCalendarSignin;
  // A calendar sign-in is known by its message and overrides bonusReqType.
  const claimed = isSignIn ? EBonusReqType.eSignin : param.bonusReqType;
  if (claimed === EBonusReqType.eSignin) {
    return { unit: AdMgr.getSignAdConf(), take: () => takeVideoAward(dialog, EAdAwardType.eSignIn) };
  }
  if (claimed === EBonusReqType.eTurnWheel) {
    return { unit: AdMgr.getBigWheelAdConf(), take: () => takeVideoAward(dialog, EAdAwardType.eBigWheel) };
  }
  return undefined;
}

import { EReplayFromWay } from "../cards/GameEnums";
import { watchReplay } from "../cards/watchReplay";
import { kl } from "../core/kl";
import { platformSdk } from "../core/phone/platformSdk";
import { EBonusReqType } from "../wire/bonuses";
import { idIn } from "./launchParams";

/** By which the platform tells that the mini game was opened from the player's favourites, or by an icon of its own. */
const FAVOURITE_SCENES: readonly (number | undefined)[] = [1010, 1023];

/** A shared link earns the sharer an award, or shows the game that was shared. */
export function claimLinkAwards(): void {
  const { query = {} } = platformSdk()?.getEnterOptionsSync() ?? {};
  const sharer = idIn(query.shareUserId);
  const bonus = idIn(query.otherBonusReqType);
  const taskId = idIn(query.activityTaskId);
  const playId = idIn(query.playId);
  const { OTHERMSG_PROXY, USER_PROXY } = kl.NET;
  const isShared = sharer > 0 && !kl.DATACENTER.USER_DATA.isMyUserId(sharer);
  const isAward = bonus === EBonusReqType.eShareAward || bonus === EBonusReqType.eTaskShareAward;
  if (isShared && isAward) OTHERMSG_PROXY.otherBonusReq(bonus, { strParam1: String(sharer) });
  if (isShared && bonus !== EBonusReqType.eShareAward && taskId)
    USER_PROXY.dailyTaskAwardReq2(taskId, sharer);
  if (playId) watchReplay(EReplayFromWay.eShare, playId, sharer);
}

export function claimFavouritesAward(): void {
  if (FAVOURITE_SCENES.includes(platformSdk()?.getLaunchOptionsSync().scene)) {
    kl.NET.OTHERMSG_PROXY.otherBonusReq(EBonusReqType.eCollectonAward);
  }
}

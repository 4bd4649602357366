import { EReplayFromWay } from "../cards/GameEnums";
import { watchReplay } from "../cards/watchReplay";
import { kl } from "../core/kl";
import { platformSdk } from "../core/platformSdk";
import { EBonusReqType } from "../wire/kinds";
import { idIn } from "./launchParams";

/** The mini game started from the platform's list of favourites. */
const FROM_FAVOURITES = 1023;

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
  if (platformSdk()?.getLaunchOptionsSync().scene === FROM_FAVOURITES) {
    kl.NET.OTHERMSG_PROXY.otherBonusReq(EBonusReqType.eCollectonAward);
  }
}

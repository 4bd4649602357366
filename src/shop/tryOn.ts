import type { PlayerHead } from "../common/players/PlayerHead";
import { kl } from "../core/kl";

/** Shows a frame around the player's own head, whatever he wears. */
export function tryOn(head: PlayerHead, headFrameId: number | undefined) {
  const { userID: userId, iconID: iconId, updateTime, userInfo } = kl.DATACENTER.USER_DATA;
  const isChecking = userInfo?.iconChecking;
  head.updateHeadIcon({ userId, iconId, updateTime, isChecking, headFrameId, isShowInBag: true });
}

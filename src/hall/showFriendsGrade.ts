import { kl } from "../core/kl";
import { platformSdk } from "../core/phone/platformSdk";
import type { GuandanUserInfo } from "../wire/messages";

/** On the mini game a player's friends there see how far he has come. */
export function showFriendsGrade({ userInfo, score }: GuandanUserInfo): void {
  const { COMMON_DATA, USER_DATA } = kl.DATACENTER;
  if (!USER_DATA.isMyUserId(userInfo?.userID)) return;
  platformSdk()?.setUserCloudStorage("gradeScore", score, Math.floor(COMMON_DATA.nowTime / 1000));
}

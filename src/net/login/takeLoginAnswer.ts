import { kl } from "../../core/kl";
import { EPopUpScene } from "../../core/TypeDefs";
import { isObject, jsonStrToJsonObject } from "../../core/utils/json";
import type { RespLoginMsg } from "../../wire/messages";
import { findFirstGift } from "../items/firstGift";

const THEME = "sys.season.theme.idx";

/** What the server says at a login becomes what the session knows. */
export function takeLoginAnswer(answer: RespLoginMsg) {
  const { COMMON_DATA, GAME_DATA, HALL_DATA, USER_DATA } = kl.DATACENTER;
  USER_DATA.userID = answer.userId;
  USER_DATA.pwd = answer.userPwd || USER_DATA.pwd;
  USER_DATA.nickname = answer.nickName;
  USER_DATA.hasIosRechargeOpened = answer.IOSCharge;
  USER_DATA.setUserPrivilegeCards(answer.privilegeCards);
  // Of another account's grade nobody has been told.
  if (USER_DATA.userVipInfo?.userId !== answer.userId)
    Object.assign(USER_DATA, { userVipInfo: undefined, userLastVipGrade: -1 });
  findFirstGift();
  const { popUpIds, popUpPics, popupParams } = answer.popInfo ?? {};
  USER_DATA.putPopUps(EPopUpScene.eLogin, popUpIds, popUpPics, popupParams);

  HALL_DATA.clear();
  GAME_DATA.clearGamePopInfo();
  // Who has been away comes back to a table without seeing the hall, which asks for them.
  GAME_DATA.clearMatchInfoMap();
  GAME_DATA.returnToMatches();
  COMMON_DATA.isFirstInHallScene = COMMON_DATA.loginTimes === 0;
  COMMON_DATA.loginTimes++;
  COMMON_DATA.themeIdx = themeIn(answer.sysParams) ?? COMMON_DATA.themeIdx;
}

/** The season's table background. The server counts from one. */
function themeIn(sysParams: string): number | undefined {
  const settings = jsonStrToJsonObject(sysParams);
  if (!isObject(settings) || !(THEME in settings)) return undefined;
  const theme = Number(settings[THEME]);
  return theme > 0 && Number.isInteger(theme) ? theme - 1 : 0;
}

import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { DUDAV } from "../core/phone/DUDAV";
import { SystemMgr } from "../core/phone/SystemMgr";
import { EAppUpdate } from "../wire/app";
import { EBonusReqType } from "../wire/bonuses";
import { EEntryCategory, ELobbyReqType } from "../wire/hall";
import { EBankID, EDepositeReqType, EStoreType } from "../wire/shop";
import type { HallScene } from "./HallScene";
import { backToZones } from "./HallScene.arrival";
import { claimFavouritesAward } from "./linkAwards";

/** Messages go one by one: the answers to these would delay what the hall shows. */
const DELAY_SECONDS = 1;

/** What the hall shows, and later what its screens will want to know. */
export function initAll(scene: HallScene): void {
  const { HALL_DATA, USER_DATA } = kl.DATACENTER;
  const { LOBBY_PROXY } = kl.NET;
  if (USER_DATA.userInfo) EventMgr.emit(EventDefs.User.update_user_info_ui, true);
  // At the table there may have been no time to read of it.
  USER_DATA.checkVipGradeUpAndTriggerEvent();
  HALL_DATA.clear();
  LOBBY_PROXY.lobbyReq(ELobbyReqType.eGamePlayTypeMsg);
  askForEntries();
  scene.askForZones();
  kl.NET.USER_PROXY.guandanUserInfoReq();
  scene.updateHallMainUI();
  backToZones();
  scene.scheduleOnce(requestAllNeeded, DELAY_SECONDS);
  if (SystemMgr.isWechatGame) claimFavouritesAward();
  offerUpdate();
}

/** The entries of the hall's middle: other play types may mean others. */
export function askForEntries(): void {
  const { LOBBY_PROXY } = kl.NET;
  LOBBY_PROXY.moduleEntryInfoReq();
  LOBBY_PROXY.moduleEntryInfoReq(EEntryCategory.eMatches);
}

function requestAllNeeded(): void {
  const { DEPOSITE_PROXY, MAGIC_PROXY, OTHERMSG_PROXY, USER_PROXY } = kl.NET;
  USER_PROXY.vipInfoReq();
  USER_PROXY.dailyTaskDetailReq();
  OTHERMSG_PROXY.otherBonusReq(EBonusReqType.eCalendarSigninList);
  MAGIC_PROXY.storeMagicListReq(EStoreType.eST_Gold);
  MAGIC_PROXY.storeMagicListReq(EStoreType.eST_Ticket);
  DEPOSITE_PROXY.chargeMoneyInfoReq({
    type: EDepositeReqType.eMallMenu,
    menuID: 0,
    bankID: EBankID.eBankDiamond,
  });
  DUDAV.checkCachedOrder();
}

/** On the first start of a day a native build tells of a newer version that the player may do without. */
function offerUpdate(): void {
  const { COMMON_DATA, USER_DATA } = kl.DATACENTER;
  const { rspLogin, firstLoginFlag } = USER_DATA;
  const isFresh = SystemMgr.isNative && COMMON_DATA.lastSceneName === "LogoScene" && firstLoginFlag > 0;
  if (!isFresh || rspLogin?.verStatus !== EAppUpdate.eOptional) return;
  const { downloadUrl, description: text } = rspLogin;
  kl.POPLAYER_MGR?.showCommonDialogUpdate({ downloadUrl, text, force: false });
}

import { PopUpMgr } from "../common/offers/PopUpMgr";
import { HallMgr } from "../common/zones/HallMgr";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { takeMissedScreen } from "../core/launch/newPage";
import { EPopUpScene } from "../core/TypeDefs";
import { getRemainingTimeInSeconds } from "../core/utils/serverTime";
import { ActionKeyDefs } from "../net/ActionKeyDefs";
import { leaveToRain } from "../net/items/firstGift";
import { EInstMatchReqType, EMatchStatus } from "../wire/matches";
import type { GDZVMatchInfo, RspGDBuddyRoomDismissInfo, RspGDBuddyRoomPlayer } from "../wire/messages";
import { EDismissType, EPlayStatus, ERoomPlayerActionType } from "../wire/rooms";
import type { HallScene } from "./HallScene";
import { onShow, watchAgain } from "./HallScene.launch";

const { Dialog, Global, Invite } = EventDefs;

const { eKickPlayer, eLeaveRoom } = ERoomPlayerActionType;

/** So long before its start a match wants its players to get ready. */
const SOON_SECONDS = 600;
const ON = 1;
const OFF = 2;
/** Settings are reported with the place where they were changed, an `EOpenedFrom`; these were not. */
const UNCHANGED = 3;

/** The hall stands: back to where the player was, then to whatever waits for him. */
export function onGameZoneList(scene: HallScene): void {
  const { COMMON_DATA, GAME_DATA } = kl.DATACENTER;
  const { buddyRoomInfo } = GAME_DATA;
  if (COMMON_DATA.lastSceneName === "LogoScene" && buddyRoomInfo && buddyRoomInfo.roomNo > 0) {
    EventMgr.emit(Invite.room_info, { ...buddyRoomInfo });
    return;
  }
  scene.awaitMatches();
  backToZones();
  reportSettings();
}

/**
 * A friends' room keeps its player from other games only as long as he has a seat there. Who is thrown out in the middle
 * of a deal has it until that is over.
 */
export function forgetLostSeat({ action, roomPlayer, userID }: RspGDBuddyRoomPlayer): void {
  const isPlaying = roomPlayer?.playStatus === EPlayStatus.ePlays;
  const isLost = action === eLeaveRoom || (action === eKickPlayer && !isPlaying);
  if (isLost && kl.DATACENTER.USER_DATA.isMyUserId(userID)) kl.DATACENTER.GAME_DATA.leaveRoom();
}

/** Friends who have played all may play on, and whoever watches them sees their result. */
export function tellRoomEnd({ dismissType, masterUserId }: RspGDBuddyRoomDismissInfo): void {
  const { GAME_DATA } = kl.DATACENTER;
  const isWatched = GAME_DATA.buddyRoomInfo?.mySeatNo === 0;
  if (isWatched && dismissType === EDismissType.ePlayedOut) return;
  GAME_DATA.leaveRoom();
  kl.POPLAYER_MGR?.showToast(HallMgr.instance.getDismissDesc(dismissType, masterUserId));
}

/** Opens the zones again from which the player went to the table, as soon as there is something to show. */
export function backToZones(): void {
  const { COMMON_DATA, GAME_DATA, HALL_DATA, USER_DATA } = kl.DATACENTER;
  const { goHallZoneListInfo } = GAME_DATA;
  // Who began at the table has seen its zone, but no hall with its play types.
  const isKnown = HALL_DATA.hasGameZoneInfoList && HALL_DATA.playTypeMsgList.length > 0;
  if (COMMON_DATA.lastSceneName !== "GameScene" || !goHallZoneListInfo || !isKnown) return;
  USER_DATA.isExitGameAndReturnGameZoneList = true;
  EventMgr.emit(Global.activity_goto_playtype_list, goHallZoneListInfo);
}

export function askForMatches(): void {
  const { GUANDAN_MATCH_PROXY } = kl.NET;
  kl.DATACENTER.GAME_DATA.clearMatchInfoMap();
  GUANDAN_MATCH_PROXY.normalMatchList();
  GUANDAN_MATCH_PROXY.prizeMatchList();
  GUANDAN_MATCH_PROXY.instMatchDataReq(EInstMatchReqType.eSBMatchList);
  GUANDAN_MATCH_PROXY.instMatchDataReq(EInstMatchReqType.eMySBMatchList);
  askForMatchNews();
}

/** How matches have ended while the player was elsewhere. */
export const askForMatchNews = () => kl.NET.GUANDAN_MATCH_PROXY.matchNews();

/**
 * On the first arrival after a start a match comes first, then the link that was followed, then the server's news. Who
 * was quicker and is on his way to a table has time for none of them.
 */
export function welcome(scene: HallScene): void {
  const { COMMON_DATA, HALL_DATA, USER_DATA } = kl.DATACENTER;
  const { isFirstInHallScene: isFirst } = COMMON_DATA;
  execLoginPop(scene, isFirst && !HALL_DATA.clickZoneInfo && !showMatchDialog());
  if (isFirst) return;
  watchAgain();
  // Who had to log in again on his way here would see no gold at all.
  if (USER_DATA.registerGold > 0) showRegisterAwardDialog();
}

/** Says whether a match needs the player now. Who has just left its break isn't led back there. */
function showMatchDialog(): boolean {
  const { GAME_DATA } = kl.DATACENTER;
  const match = GAME_DATA.matchInfoList.find(
    (match) =>
      (match.inRoundBreak === 1 && !GAME_DATA.hasLeft(match.instMatchId)) ||
      (isToCome(match) && getRemainingTimeInSeconds(match.beginTime) < SOON_SECONDS),
  );
  if (!match) return false;
  const { matchId, instMatchId, inRoundBreak } = match;
  if (inRoundBreak === 1) kl.NET.GUANDAN_MATCH_PROXY.returnInRoundOver(matchId, instMatchId);
  else kl.POPLAYER_MGR?.showMatchSignupDialog({ matchInfo: match });
  return true;
}

/** Matches that players have built stay in the lists when they are over. */
const isToCome = ({ mySign, matchStatus }: GDZVMatchInfo) =>
  mySign === 1 && matchStatus === EMatchStatus.eOpen;

function execLoginPop(scene: HallScene, isFree: boolean): void {
  const { COMMON_DATA, USER_DATA } = kl.DATACENTER;
  const { isNoctar } = kl.CONFIG;
  if (isFree) {
    const hasLed = onShow(scene) || isNoctar;
    const isNew = !!USER_DATA.rspLogin?.firstLogon || !!USER_DATA.registerAward;
    COMMON_DATA.isPopLoginPop = hasLed || isNew;
    // Who sees his award later sees until then all that he can play for.
    if (hasLed) leaveToRain(0);
    else showRegisterAwardDialog();
  } else COMMON_DATA.isPopLoginPop = true;
  if (!COMMON_DATA.isPopLoginPop) PopUpMgr.instance.startPop(EPopUpScene.eLogin);
  COMMON_DATA.isFirstInHallScene = false;
  const missed = takeMissedScreen();
  if (missed) PopUpMgr.instance.showNews(() => kl.POPLAYER_MGR?.showPopup(missed));
  PopUpMgr.instance.goOn();
}

/** A new player's award, as long as he has not seen it. */
export function showRegisterAwardDialog(): void {
  const { registerAward } = kl.DATACENTER.USER_DATA;
  if (registerAward) EventMgr.emit(Dialog.show_newuser_award, registerAward);
}

/** Once a run, when it is the first of a day. */
function reportSettings(): void {
  const { USER_DATA } = kl.DATACENTER;
  if (USER_DATA.firstLoginFlag <= 0 || USER_DATA.hasSendedSetting) return;
  USER_DATA.hasSendedSetting = true;
  const { isSoundOpen, isMusicOpen, bgIdx, cardSuitIdx, cardSizeIdx } = kl.AUDIO_MGR.getSettingData();
  const { game } = ActionKeyDefs;
  const settings = [
    [game.sound_event, isSoundOpen ? ON : OFF],
    [game.music_event, isMusicOpen ? ON : OFF],
    [game.deskbg_select, bgIdx + 1],
    [game.card_suit_select, cardSuitIdx + 1],
    [game.card_size_select, cardSizeIdx + 1],
  ] as const;
  for (const [key, value] of settings) kl.REPORT_MGR.report(key, [value, UNCHANGED]);
}

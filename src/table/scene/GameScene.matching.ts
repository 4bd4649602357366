import { ESuitGameZoneInfoState } from "../../cards/GameEnums";
import { HallMgr } from "../../common/zones/HallMgr";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { ERoomType } from "../../core/TypeDefs";
import { headOf } from "../../wire/envelope";
import { ELobbyReqType } from "../../wire/hall";
import { type GameZoneInfo, type GeneralMsg, ReqLobbyMsgSchema } from "../../wire/messages";
import { EContinueType } from "../../wire/table";
import type { GameScene, NextGame } from "./GameScene";
import { clearGame, onExitGoHallZoneList } from "./GameScene.clear";

const { Guandan } = EventDefs;

/** Asks for a table in a zone. Whoever leads here has looked whether the gold suffices. */
export function matchingGame(scene: GameScene, { param, zoneInfo }: NextGame): void {
  const { USER_DATA } = kl.DATACENTER;
  if (!zoneInfo || USER_DATA.gold < zoneInfo.fortuneMin) return;
  const isFirstSeqBomb = zoneInfo.playType === ERoomType.eBombSeq && USER_DATA.isFirstSeqBomb;
  const isTutorialDue = isFirstSeqBomb && !kl.CONFIG.isNoctar;
  search(scene, ELobbyReqType.eMatchingGame, zoneInfo, isTutorialDue ? EContinueType.eLesson : param);
}

/** The next deal: here, in a richer zone when the player has outgrown this one, or after an offer of gold. */
export function continueGame(scene: GameScene, { param, zoneInfo }: NextGame): void {
  if (!zoneInfo) return;
  if (kl.DATACENTER.USER_DATA.gold < zoneInfo.fortuneMin) {
    EventMgr.emit(Guandan.show_over_pop, { continueGame: true });
    return;
  }
  const { state, suitRoom } = HallMgr.instance.getSuitZoneData();
  if (state === ESuitGameZoneInfoState.eUpgrade) {
    matchingGame(scene, { param: EContinueType.eByUserHistory, zoneInfo: suitRoom });
    return;
  }
  search(scene, ELobbyReqType.eContinueGame, zoneInfo, param);
}

/** Without a table the player goes back to choose another zone. */
export function onGeneralMsg(
  scene: GameScene,
  { requestMsgType, reasonType, result, reason }: GeneralMsg,
): void {
  const isSearch = reasonType === ELobbyReqType.eMatchingGame || reasonType === ELobbyReqType.eContinueGame;
  if (requestMsgType !== headOf(ReqLobbyMsgSchema) || !isSearch || result === 0) return;
  kl.POPLAYER_MGR?.showToast(reason);
  onExitGoHallZoneList(scene);
}

function search(scene: GameScene, reqType: ELobbyReqType, zone: GameZoneInfo, param: number): void {
  kl.POPLAYER_MGR?.removeAllPopNode();
  clearGame(scene, true);
  scene.gameDesk.showMatchingLayer(zone);
  kl.NET.LOBBY_PROXY.lobbyReq(reqType, zone.zoneAdaptID, param);
}

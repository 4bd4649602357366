import { create } from "@bufbuild/protobuf";
import type { GameStartData } from "../../cards/GameStartData";
import { GameMgr } from "../../common/game/GameMgr";
import { kl } from "../../core/kl";
import { ERoomType } from "../../core/TypeDefs";
import { EHallMiddleIconType, ELobbyReqType } from "../../wire/hall";
import { GamePlayTypeInfoSchema } from "../../wire/messages";
import type { GameScene } from "./GameScene";

/** Clears the table; with the deal goes all that was still to happen in it. */
export function clearGame(scene: GameScene, withDeal = false): void {
  const { GAME_DATA } = kl.DATACENTER;
  GAME_DATA.clearOverData();
  GAME_DATA.buddyRoomStandingsSelf = undefined;
  scene.shownEnd = "nothing";
  scene.awaitsMatch = false;
  scene.roomEnd = undefined;
  scene.dealt = undefined;
  if (withDeal) {
    GAME_DATA.clearGameData();
    scene.unscheduleAll();
    kl.NET.resumeMsgConsume("levelCard");
  }
  GameMgr.instance.clear();
  scene.gameDesk.hideMatchingLayer();
  scene.gameDesk.clearGameDesk();
  scene.gameAnim.clear();
}

/** Nobody is called to his turn any more. */
export function endTurns({ gameDesk }: GameScene): void {
  for (const seat of gameDesk.playerList) seat.clearTurn();
}

export function onExitGoHallScene(scene: GameScene): void {
  scene.leave();
  kl.POPLAYER_MGR?.removeAllPopNode();
  kl.DATACENTER.GAME_DATA.startData = undefined;
  kl.loadScene("HallScene");
}

/** Calls it off. To any other open deal the server leads its player back before he gets a new one. */
function leaveLesson({ isOver, zoneAdaptID }: GameStartData): void {
  if (!isOver) kl.NET.LOBBY_PROXY.lobbyReq(ELobbyReqType.eCancelMatching, zoneAdaptID);
}

/** The hall opens the list of zones like the one that the player comes from. */
export function onExitGoHallZoneList(scene: GameScene): void {
  const { GAME_DATA } = kl.DATACENTER;
  const playType = GAME_DATA.zoneInfo?.playType ?? ERoomType.eClassicRoom;
  scene.leave();
  if (GAME_DATA.startData?.isGuide) leaveLesson(GAME_DATA.startData);
  GAME_DATA.startData = undefined;
  kl.loadScene("HallScene", () => {
    const typeInfo = create(GamePlayTypeInfoSchema, { playType });
    GAME_DATA.goHallZoneListInfo = { type: EHallMiddleIconType.eClassicIcon, typeInfo };
  });
}

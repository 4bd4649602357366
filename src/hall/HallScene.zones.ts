import { ESuitGameZoneInfoState } from "../cards/GameEnums";
import { PopUpMgr } from "../common/offers/PopUpMgr";
import { checkRoomInfo } from "../common/zones/checkRoomInfo";
import { HallMgr } from "../common/zones/HallMgr";
import { ask } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { ELobbyReqType } from "../wire/hall";
import type { GameZoneInfo } from "../wire/messages";
import { EResult } from "../wire/results";
import type { HallScene } from "./HallScene";

const { Guandan, Invite, Lobby } = EventDefs;
const { eNormal, eUpgrade } = ESuitGameZoneInfoState;

declare module "../core/EventDefs" {
  interface EventArgs {
    /** A play type without zones gives none. */
    "Lobby.click_game_zone": [zone?: GameZoneInfo];
    "Lobby.quick_start_game": [zone?: GameZoneInfo];
  }
}

/** Lower than any: the table congratulates a player whose last zone had a lower tax than the new one. */
const LOWEST_TAX = 1;

/** The player wants to play now: in this zone, or wherever it suits him. */
export async function clickQuickStart(wanted?: GameZoneInfo): Promise<void> {
  if (!checkRoomInfo() || !(wanted || (await findZones()))) return;
  const zone = wanted ?? HallMgr.instance.findLastSuitGameZone();
  if (zone && zone.zoneAdaptID > 0) EventMgr.emit(Lobby.click_game_zone, zone);
  else kl.POPLAYER_MGR?.showToast("金币不足，没有合适的房间了~");
}

/** Says whether there are zones. A player who is quick may tap before they have come. */
export async function findZones(): Promise<boolean> {
  const { HALL_DATA } = kl.DATACENTER;
  if (!HALL_DATA.hasGameZoneInfoList) {
    await ask({
      send: () => kl.NET.LOBBY_PROXY.allGameZoneListReq(),
      answer: [Lobby.game_zone_list, Lobby.game_zone_list_fail],
      refused: "",
    });
  }
  return HALL_DATA.hasGameZoneInfoList;
}

/** Leads to a table of the zone, unless a game of the player still goes on somewhere. */
export async function onGameZoneClick(scene: HallScene, zone?: GameZoneInfo): Promise<void> {
  if (!checkRoomInfo() || !zone) return;
  // Nothing opens by itself on the way to a table.
  PopUpMgr.instance.stopPop();
  const { GAME_DATA, HALL_DATA } = kl.DATACENTER;
  if (scene.currClickZoneInfo?.zoneAdaptID !== zone.zoneAdaptID) GAME_DATA.clearGamePopInfo();
  // A copy, by which a later tap is told from this one.
  const clickZoneInfo = { ...zone };
  scene.currClickZoneInfo = zone;
  HALL_DATA.clickZoneInfo = clickZoneInfo;
  HALL_DATA.overBonusInfo = undefined;
  HALL_DATA.bankruptcyBonusInfo = undefined;
  HALL_DATA.zoneFastChargeMenuInfo = undefined;
  const { refusal } = await askForGame(ELobbyReqType.eResumeGame);
  if (HALL_DATA.clickZoneInfo !== clickZoneInfo) return;
  // A second tap on the way to the table is answered when the player sits there.
  if (refusal && scene.isValid) await enterGameZone(scene, clickZoneInfo);
  if (HALL_DATA.clickZoneInfo === clickZoneInfo) HALL_DATA.clickZoneInfo = undefined;
}

/** The scene changes as soon as a game starts, or a room of the player turns up. */
export const askForGame = (type: ELobbyReqType, zoneId?: number) =>
  ask({
    send: () => kl.NET.LOBBY_PROXY.lobbyReq(type, zoneId),
    answer: [Guandan.game_start, Invite.room_info],
    refused: "",
  });

/** A player who has outgrown the zone is led to the one that suits him. */
async function enterGameZone(scene: HallScene, zone: GameZoneInfo): Promise<void> {
  const { GAME_DATA } = kl.DATACENTER;
  const { state, suitRoom } = HallMgr.instance.getSuitZoneData(zone);
  GAME_DATA.zoneInfo = zone;
  if (state === eUpgrade) GAME_DATA.gameTaxPrevixRoom = LOWEST_TAX;
  if (state === eNormal || state === eUpgrade) matchingZone(scene, suitRoom);
  else if (GAME_DATA.getGamePopInfoSize() > 0) {
    EventMgr.emit(Lobby.show_zone_pop, { zoneInfo: zone });
  } else await askForTable(zone);
}

/** The table looks for other players by itself. */
function matchingZone(scene: HallScene, zone: GameZoneInfo | undefined): void {
  kl.DATACENTER.GAME_DATA.zoneInfo = zone;
  scene.goToTable();
}

/** The server decides about a player whose gold doesn't suit; what it offers him comes before its answer. */
async function askForTable(zone: GameZoneInfo): Promise<void> {
  const { HALL_DATA } = kl.DATACENTER;
  const { refusal } = await askForGame(ELobbyReqType.eMatchingGame, zone.zoneAdaptID);
  if (!refusal || HALL_DATA.clickZoneInfo !== zone) return;
  HALL_DATA.clickZoneInfo = undefined;
  if (refusal.result === EResult.eTooLittleGold) {
    EventMgr.emit(Lobby.show_zone_pop, { zoneInfo: zone });
  } else kl.POPLAYER_MGR?.showToast(refusal.reason);
}

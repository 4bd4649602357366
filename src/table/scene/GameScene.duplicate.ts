import { askForRoom } from "../../common/game/askForRoom";
import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { EDuplicateRoomFrom, EPopNodeName } from "../../core/TypeDefs";
import { tableNoOf } from "../../core/utils/seats";
import type {
  GDBuddyTableStandings,
  RspGDBuddyRoomInfo,
  RspGDBuddyRoomStandingStatics,
} from "../../wire/messages";
import { EInviteRoomAction, TABLE_DONE } from "../../wire/rooms";
import type { GameScene } from "./GameScene";
import { openOverlay } from "./roomOverlay";

const { buddyroom_standing_duplicate, invite_duplicate_ui } = PrefabConf.Guandan;

export const isReadingScores = () =>
  !!kl.POPLAYER_MGR?.findPopNodeByName(EPopNodeName.BuddyRoomStandingDuplicate);

/** A room as its players see it at the table: of a duplicate room only the four who sit there. */
export const ownTableOf = (room: RspGDBuddyRoomInfo): RspGDBuddyRoomInfo =>
  kl.DATACENTER.GAME_DATA.isDuplicateMatch
    ? { ...room, roomPlayers: kl.DATACENTER.GAME_DATA.getSameTableRoomPlayersWithSelf(room) }
    : room;

export function hasPlayedAll(room: RspGDBuddyRoomInfo): boolean {
  return kl.DATACENTER.GAME_DATA.getDuplicatePlayNum(room) >= (room.roomRule?.playNum ?? 0);
}

/** Before the own table's first deal, and after its last, both tables are looked at. Says whether they are. */
export function showBothTables(scene: GameScene, room: RspGDBuddyRoomInfo): boolean {
  const { GAME_DATA } = kl.DATACENTER;
  if (GAME_DATA.startData) return false;
  if (hasPlayedAll(room)) openOverlay(scene, buddyroom_standing_duplicate);
  else if (GAME_DATA.getDuplicatePlayNum(room) > 0) return false;
  else openOverlay(scene, invite_duplicate_ui, { from: EDuplicateRoomFrom.eWaiting });
  return true;
}

/** Its master may do so between two deals. */
export const lookAfterRoom = () =>
  kl.POPLAYER_MGR?.open(invite_duplicate_ui, { from: EDuplicateRoomFrom.eMaster });

export function onGameOverRoomStandingStatics(
  scene: GameScene,
  standings: RspGDBuddyRoomStandingStatics,
): void {
  scene.roomStandingStaticsData = standings;
  if (scene.shownEnd === "result") goOnAfterDeal(scene);
}

export function handlerDuplicateMatchOver(scene: GameScene): void {
  scene.shownEnd = "result";
  goOnAfterDeal(scene);
}

/** Until the scores of the deal show, all keep the seats from which they have played it. */
export function isDealEnding({ shownEnd }: GameScene): boolean {
  const { isDuplicateMatch, startData } = kl.DATACENTER.GAME_DATA;
  return isDuplicateMatch && !!startData?.isOver && shownEnd !== "scores";
}

/** The deal is over once the table has shown its end and the room has sent its scores, in whichever order. */
function goOnAfterDeal(scene: GameScene): void {
  const { GAME_DATA } = kl.DATACENTER;
  const standings = scene.roomStandingStaticsData;
  const own = standings && scoresOfOwnTable(standings);
  const result = own?.playResult.at(-1);
  if (!result || result.playId !== GAME_DATA.overData?.guandanOverMsg.playId) return;
  scene.shownEnd = "scores";
  GAME_DATA.buddyRoomStandingsSelf = own;
  scene.gameDesk.onGameOverDuplicate(result);
  if (own?.tableStatus === TABLE_DONE) {
    scene.roomEnd = undefined;
    kl.POPLAYER_MGR?.open(buddyroom_standing_duplicate, standings);
    return;
  }
  scene.gameDesk.showReadyBtnDuplicate();
  // Who is ready for the next deal?
  if (GAME_DATA.buddyRoomInfo) askForRoom(GAME_DATA.buddyRoomInfo);
}

function scoresOfOwnTable({
  tableStandings,
}: RspGDBuddyRoomStandingStatics): GDBuddyTableStandings | undefined {
  const ownTable = tableNoOf(kl.DATACENTER.GAME_DATA.getMySeatNoDuplicate());
  return tableStandings.find(({ tableNo }) => tableNo === ownTable);
}

/** The master opens the same room anew, from the hall. This one ends first: nobody has two. */
export async function playAgain(scene: GameScene): Promise<void> {
  const { GAME_DATA } = kl.DATACENTER;
  const { roomNo, roomRule } = GAME_DATA.buddyRoomInfoDuplicate ?? {};
  if (!roomRule) return;
  const { GUANDAN_INVITE_PROXY } = kl.NET;
  const text = "创建房间中，请稍后……";
  scene.leave();
  await ask({
    send: () => GUANDAN_INVITE_PROXY.roomActionReq(EInviteRoomAction.eDismissRoom, roomNo),
    text,
    refused: "",
  });
  GAME_DATA.startData = undefined;
  GAME_DATA.leaveRoom();
  kl.loadScene("HallScene", async () => {
    await ask({
      send: () => GUANDAN_INVITE_PROXY.createRoomReq(roomRule),
      answer: EventDefs.Invite.room_info,
      text,
    });
  });
}

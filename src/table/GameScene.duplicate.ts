import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import type { GDBuddyTableStandings, RspGDBuddyRoomStandingStatics } from "../wire/messages";
import type { GameScene } from "./GameScene";

const ALL_PLAYED = 3;
const LAST_SEAT_OF_TABLE_1 = 4;

/** The deal is over once the table has shown its end and the room has sent its results, in whichever order. */
const ENDS = 2;

export function onGameOverRoomStandingStatics(
  scene: GameScene,
  standings: RspGDBuddyRoomStandingStatics,
): void {
  scene.roomStandingStaticsData = standings;
  if (kl.DATACENTER.GAME_DATA.overData) handlerDuplicateMatchOver(scene);
}

export function handlerDuplicateMatchOver(scene: GameScene): void {
  const ends = ++scene.duplicateMatchGameOverAcc;
  const standings = scene.roomStandingStaticsData;
  const own = standings && ownTableOf(standings);
  if (ends < ENDS || !own) return;
  const result = own.playResult.at(-1);
  if (ends === ENDS && result) scene.gameDesk.onGameOverDuplicate(result);
  kl.DATACENTER.GAME_DATA.buddyRoomStandingsSelf = own;
  if (own.tableStatus !== ALL_PLAYED) {
    scene.gameDesk.showReadyBtnDuplicate();
    return;
  }
  kl.POPLAYER_MGR?.open(PrefabConf.Guandan.buddyroom_standing_duplicate, standings);
}

/** A table that has not finished a deal yet may have no results at all, so that only its number tells it. */
function ownTableOf({ tableStandings }: RspGDBuddyRoomStandingStatics): GDBuddyTableStandings | undefined {
  const ownTable = kl.DATACENTER.GAME_DATA.getMySeatNoDuplicate() > LAST_SEAT_OF_TABLE_1 ? 2 : 1;
  return tableStandings.find(({ tableNo }) => tableNo === ownTable);
}

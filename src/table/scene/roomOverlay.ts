import { askForRoom } from "../../common/game/askForRoom";
import { kl } from "../../core/kl";
import type { OpenArgs, ScreenEntry } from "../../core/Screens";
import type { GameScene } from "./GameScene";

const RETRY_SECONDS = 3;

/**
 * Opens what lies over the table of a friends' room, with the only way out of it. If that can't be had, the news that the
 * room sends of itself a little later try again.
 */
export async function openOverlay<Entry extends ScreenEntry>(
  scene: GameScene,
  entry: Entry,
  ...args: OpenArgs<Entry>
) {
  const node = await kl.POPLAYER_MGR?.openOnce(entry, ...args);
  if (!node) scene.scheduleOnce(askAgain, RETRY_SECONDS);
  return node;
}

function askAgain() {
  const room = kl.DATACENTER.GAME_DATA.buddyRoomInfo;
  if (room) askForRoom(room);
}

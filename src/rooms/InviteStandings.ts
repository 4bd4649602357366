import { kl } from "../core/kl";
import type { RspGDBuddyRoomStandings } from "../wire/messages";
import { RoomStandings } from "./RoomStandings";

/** What the player's own room has played so far. */
export class InviteStandings extends RoomStandings {
  updateUI({ playResult }: RspGDBuddyRoomStandings) {
    this.show(playResult, kl.DATACENTER.GAME_DATA.buddyRoomInfo?.roomPlayers ?? []);
  }
}

import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import type { RspGDBuddyRoomStandings } from "../wire/messages";
import { RoomStandings } from "./RoomStandings";

/** What the player's own room has played so far. */
export class InviteStandings extends RoomStandings {
  /** When another deal ends, the list lacks it. */
  override onEnable() {
    listen(this, { [EventDefs.Guandan.game_over]: () => this.close() });
  }

  updateUI({ playResult }: RspGDBuddyRoomStandings) {
    this.show(playResult, kl.DATACENTER.GAME_DATA.buddyRoomInfo?.roomPlayers ?? []);
  }
}

import { EInviteRoomAction } from "../../src/wire/rooms";
import type { Player } from "../players/Player";
import type { Services } from "../Services";
import { standInFor } from "../table/robots/robotOf";

/** Takes a player out of all that others go on with, and then his account with him. */
export function closeAccount(player: Player, { accounts, channels, matches, rooms, tables }: Services) {
  rooms.of(player)?.act(player, EInviteRoomAction.eLeaveRoom, "");
  tables.replace(player, standInFor(player.account));
  if (player.channel) channels.close(player.channel);
  matches.forget(player);
  accounts.close(player.id);
}

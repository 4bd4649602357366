import { forgetTold } from "../answers/once";
import { leaveComing } from "../matches/teamAnswers";
import type { Player } from "../players/Player";
import { forgetPhone } from "../players/phone";
import type { Services } from "../Services";
import { standInFor } from "../table/robots/robotOf";
import { forgetWechat } from "./wechat";

/** Takes a player out of all that others go on with, and then his account with all that he has left elsewhere. */
export function closeAccount(player: Player, services: Services) {
  const { accounts, channels, games, matches, rooms, search, store, tables } = services;
  rooms.of(player)?.leaveForGood(player);
  search.forget(player);
  tables.forget(player, standInFor(player.account));
  if (player.channel) channels.close(player.channel);
  leaveComing(player, services);
  matches.forget(player);
  games.forget(player.account);
  forgetPhone(player, store);
  forgetWechat(player, store);
  forgetTold(player.id, store);
  accounts.close(player.id);
}

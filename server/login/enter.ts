/*
 * Ties a player to the channel on which he logged in and sends him all that his client needs at
 * the start. Conflicts between channels are settled first, then the account is brought up to date,
 * and only then does the answer go out, followed by notices or a welcome.
 */
import { EIdentity } from "../../src/wire/identity";
import { type ReqLoginMsg, RespLoginMsgSchema } from "../../src/wire/messages";
import { refused } from "../answers/outcome";
import type { Channel } from "../channels/Channel";
import { cardRecords } from "../players/cards";
import { popUpsFor, sendNotices } from "../players/greeting";
import { tidyOutfit } from "../players/outfit";
import type { Player } from "../players/Player";
import { welcome } from "../players/welcome";
import type { Services } from "../Services";
import { systemSettings } from "./content";
import { identityOf } from "./identity";
import { newerApp } from "./newerApp";

/** For a player who has proved who he is. */
export function enter(
  channel: Channel,
  player: Player,
  { userPwd, sp, version }: Pick<ReqLoginMsg, "userPwd" | "sp" | "version">,
  { clock, channels, asksIdentity, apps, greets }: Services,
) {
  // The client may have gone while its password was looked at.
  if (!channels.has(channel)) return undefined;
  // A channel keeps its player: logging in as another one needs a new connection.
  if (channel.player && channel.player !== player) return refused("请重新登录");
  // The newer device wins. A second login on the same channel replaces nothing.
  if (player.channel && player.channel !== channel) channels.replace(player.channel);

  const { account } = player;
  const realNameAuth = asksIdentity ? identityOf(account, clock.now()) : EIdentity.eKnown;
  player.enter(channel, userPwd, sp);
  player.isWaiting = realNameAuth !== EIdentity.eKnown;
  tidyOutfit(account, clock.now());
  // Has to be read before lastLogin is set below; 0 means that he never logged in.
  const firstLogon = account.lastLogin === 0;
  const greeting = greets && !firstLogon ? popUpsFor(player, "login") : undefined;
  player.send(RespLoginMsgSchema, {
    userId: account.id,
    userPwd,
    nickName: account.nickname,
    realNameAuth,
    ...newerApp(apps, version),
    sysParams: JSON.stringify(systemSettings),
    firstLogon,
    privilegeCards: cardRecords(player),
    popInfo: greeting && { ...greeting, popupParams: greeting.popUpParams },
  });
  if (greeting?.popUpIds.length) sendNotices(player);
  // A new player is welcomed instead of getting the pop-ups.
  if (greets && firstLogon) welcome(player);
  account.lastLogin = clock.now();
  player.save();
  return undefined;
}

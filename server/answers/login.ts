/*
 * Registers accounts, logs players in and out, and ties a player to one channel at a time. A login
 * passes the limit on attempts, then the password check, and only then touches the player and his
 * channels. Logging in on a second channel closes the first.
 */
import {
  RefuseLoginMsgSchema,
  ReqLoginMsgSchema,
  ReqLogoutSchema,
  ReqRegisterSchema,
  RespLoginMsgSchema,
  RespLogoutSchema,
  RespRegisterSchema,
} from "../../src/wire/messages";
import { isPassword } from "../accounts/passwords";
import type { Channel } from "../channels/Channel";
import { newcomer } from "../content/newcomer";
import { systemSettings } from "../content/systemSettings";
import type { Services } from "../Services";
import { on, onAnybody, refused } from "./handler";

const ON_ANOTHER_DEVICE = 9;

/** From a stranger to a player. */
export const loginAnswers = [
  onAnybody(ReqRegisterSchema, async (channel, { nickname, gender }, { accounts, clock }) => {
    const { account, password } = await accounts.register(newcomer(nickname, gender, clock.now()));
    channel.send(RespRegisterSchema, { userID: account.id, userPwd: password });
  }),

  onAnybody(ReqLoginMsgSchema, async (channel, { account: name, userPwd }, services) => {
    const { accounts, attempts, channels, clock, players } = services;
    // Attempts are counted for name and address together, so failures from one address don't use
    // up the turns of the same name at another.
    const attempt = `${name} from ${channel.address}`;
    if (!(await attempts.turn(attempt))) return refused("尝试次数过多，请稍后再试");

    const account = accounts.get(Number(name));
    // An unknown account and a wrong password get the same words, so the answer doesn't tell which
    // accounts exist.
    if (!account || !isPassword(userPwd, account.digest)) {
      attempts.fail(attempt);
      return refused("账号或密码错误");
    }
    attempts.succeed(attempt);
    // The channel may have closed while the turn was awaited. Without this check the player would
    // enter a channel that is gone.
    if (!channels.has(channel)) return;

    const player = players.of(account);
    // A channel keeps the player it has; logging in again as the same one is allowed.
    if (channel.player && channel.player !== player) return refused("请重新登录");
    // Has to come before `enter`, while `player.channel` is still the older device.
    if (player.channel && player.channel !== channel) sendAway(player.channel, services);
    player.enter(channel, userPwd);
    channel.send(RespLoginMsgSchema, {
      userId: account.id,
      userPwd,
      nickName: account.nickname,
      sysParams: JSON.stringify(systemSettings),
      firstLogon: account.lastLogin === 0,
      privilegeCards: {},
      popInfo: {},
    });
    // Set only after firstLogon has been worked out: 0 stands for an account that has never logged
    // in.
    account.lastLogin = clock.now();
    accounts.changed();
  }),

  on(ReqLogoutSchema, (player, _, { channels }) => {
    // The answer goes out first, since the next step closes the channel it needs.
    player.send(RespLogoutSchema, {});
    if (player.channel) channels.close(player.channel);
  }),
];

/** A player has one device; the older one learns why it stops. */
function sendAway(channel: Channel, { channels }: Services) {
  channel.send(RefuseLoginMsgSchema, { reasonType: ON_ANOTHER_DEVICE });
  channels.close(channel);
}

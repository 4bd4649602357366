import { EUserInfoReqType } from "../../src/wire/kinds";
import {
  RealNameAuthMsgSchema,
  RefuseLoginMsgSchema,
  ReqIDFAInMsgSchema,
  ReqLoginMsgSchema,
  ReqLogoutSchema,
  ReqRegisterSchema,
  ReqUserInfoSchema,
  RespLoginMsgSchema,
  RespLogoutSchema,
  RespRegisterSchema,
} from "../../src/wire/messages";
import { isPassword } from "../accounts/passwords";
import { on, onAnybody } from "../answers/handler";
import { done, refused } from "../answers/outcome";
import type { Channel } from "../channels/Channel";
import { cardRecords } from "../players/cards";
import { popUpsFor, sendNotices } from "../players/greeting";
import { tidyOutfit } from "../players/outfit";
import type { Player } from "../players/Player";
import { welcome } from "../players/welcome";
import type { Services } from "../Services";
import { systemSettings } from "./content";
import { EIdentity, judgeIdentity } from "./identity";
import { newcomer } from "./newcomer";

const ON_ANOTHER_DEVICE = 9;
/** Not 1, at which a client forgets the account that it tried. */
const tooOften = { ...refused("操作过于频繁，请稍后再试"), result: 2 };

/** From a stranger to a player, and back. */
export const loginAnswers = [
  onAnybody(ReqRegisterSchema, async (channel, { nickname, gender }, services) => {
    const { accounts, registrations, clock, random } = services;
    if (!(await registrations.turn(channel.address))) return tooOften;
    const details = newcomer(nickname, gender, clock.now(), random);
    const { account, password } = accounts.register(details);
    channel.send(RespRegisterSchema, { userID: account.id, userPwd: password });
  }),

  onAnybody(ReqLoginMsgSchema, async (channel, { account: name, userPwd, sp }, services) => {
    const { accounts, logins, players } = services;
    const account = accounts.get(Number(name));
    // Nobody can guess a password. Who tries all the same waits himself, and not the account's owner.
    const attempts = String(channel.id);
    if (!(await logins.turn(attempts))) return tooOften;
    if (!account || !isPassword(userPwd, account.digest)) return refused("账号或密码错误");
    logins.restore(attempts);
    return enter(channel, players.of(account), { userPwd, sp }, services);
  }),

  onAnybody(RealNameAuthMsgSchema, ({ player }, { idNumber }, { clock }) => {
    if (!player) return refused("请先登录");
    if (!player.isWaiting) return done();
    const verdict = judgeIdentity(idNumber, clock.now());
    player.account.identity = verdict;
    player.isWaiting = verdict !== EIdentity.eKnown;
    player.save();
    return { ...done(), reasonType: verdict };
  }),

  /** Of use to advertisers, not here. */
  onAnybody(ReqIDFAInMsgSchema, () => {}),

  on(ReqUserInfoSchema, EUserInfoReqType.eLogoffAccount, async (player, _, { accounts, channels, heads }) => {
    accounts.close(player.id);
    if (player.channel) channels.close(player.channel);
    await heads.remove(player.id);
  }),

  onAnybody(ReqLogoutSchema, (channel, _, { channels }) => {
    channel.send(RespLogoutSchema, {});
    channels.close(channel);
  }),
];

function enter(
  channel: Channel,
  player: Player,
  { userPwd, sp }: { userPwd: string; sp: number },
  { clock, channels, asksIdentity, greets }: Services,
) {
  // The client may have gone while its password was looked at.
  if (!channels.has(channel)) return undefined;
  if (channel.player && channel.player !== player) return refused("请重新登录");
  if (player.channel && player.channel !== channel) {
    player.send(RefuseLoginMsgSchema, { reasonType: ON_ANOTHER_DEVICE });
    channels.close(player.channel);
  }

  const { account } = player;
  const realNameAuth = asksIdentity ? account.identity : EIdentity.eKnown;
  player.enter(channel, userPwd, sp);
  player.isWaiting = realNameAuth !== EIdentity.eKnown;
  tidyOutfit(account, clock.now());
  const firstLogon = account.lastLogin === 0;
  const greeting = greets && !firstLogon ? popUpsFor(player, "login") : undefined;
  player.send(RespLoginMsgSchema, {
    userId: account.id,
    userPwd,
    nickName: account.nickname,
    realNameAuth,
    sysParams: JSON.stringify(systemSettings),
    firstLogon,
    privilegeCards: cardRecords(player),
    popInfo: greeting && { ...greeting, popupParams: greeting.popUpParams },
  });
  if (greeting?.popUpIds.length) sendNotices(player);
  if (greets && firstLogon) welcome(player);
  account.lastLogin = clock.now();
  player.save();
  return undefined;
}

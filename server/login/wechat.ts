/*
 * Logs players in by a one-time code that the platform exchanges for an open id and a session key.
 * The store maps open ids to account numbers. A known player gets a fresh password and enters at
 * once; for an unknown one the identity is kept with his channel until he sends his profile, and
 * registerByWechat then makes the account, records the open id and lets him in. So a registration
 * has to follow a login on the same channel.
 */
import { EUserNotice } from "../../src/wire/accounts";
import { type ReqLoginMsg, type ReqRegister, UserNoticeSchema } from "../../src/wire/messages";
import type { Answered } from "../answers/handler";
import { refused } from "../answers/outcome";
import type { Channel } from "../channels/Channel";
import { askWechat } from "../http/askWechat";
import type { Player } from "../players/Player";
import { wechat } from "../players/wechat";
import type { Services, WechatService } from "../Services";
import { later } from "../store/Later";
import type { Store } from "../store/Store";
import { enter } from "./enter";
import { inCrowd } from "./inCrowd";
import { register } from "./register";

interface Identity {
  /** The player's, for this game only. */
  openid: string;
  session_key: string;
}

/** The numbers of players' accounts by their open ids. */
const accountsIn = (store: Store) => store.records<{ id: number }>("wechat");

/**
 * Without a record number 0 is looked up, which must find no account if a newcomer is to be taken
 * for one.
 */
const accountOf = ({ openid }: Identity, { accounts, store }: Services) =>
  accounts.get(accountsIn(store).get(openid)?.id ?? 0);

/** Who have logged in but have no account yet. */
const newcomers = new WeakMap<Channel, Identity>();

/** The client knows a code that the platform changes into the player's identity, once. */
export function loginByWechat(channel: Channel, request: ReqLoginMsg, services: Services): Answered {
  const { channels, platformLogins, wechat: service } = services;
  if (!service) return refused("这里还不能用微信登录");
  return inCrowd(channel, platformLogins, channels, () => identifyBy(service, channel, request, services));
}

function identifyBy(service: WechatService, channel: Channel, request: ReqLoginMsg, services: Services) {
  const { accounts, platformLogins, players } = services;
  return later(identify(service, request.account, request.userPwd), (identity): Answered => {
    if (!identity) return refused("微信登录失败，请稍后再试");
    // Given back only once the platform has confirmed the code, so wrong codes go on counting
    // against the channel.
    platformLogins.giveBack(channel);
    const { openid, session_key } = identity;
    const account = accountOf(identity, services);
    channel.send(UserNoticeSchema, {
      type: account ? EUserNotice.eKnownOnWechat : EUserNotice.eProfileWanted,
      content: [request.account, openid, session_key].join(),
    });
    if (account) {
      wechat.of(account).openid = openid;
      // The request carries the platform's code where a password belongs, so enter gets the
      // request with the new password in its place.
      const userPwd = accounts.renewPassword(account);
      return enter(channel, players.of(account), { ...request, userPwd }, services);
    }
    newcomers.set(channel, identity);
    return undefined;
  });
}

/** Who the player is was settled by his login; the request only says what he is called. */
export function registerByWechat(channel: Channel, request: ReqRegister, services: Services) {
  const identity = newcomers.get(channel);
  // Forgotten before the checks, so one login serves for one registration at most, even if that is
  // refused.
  newcomers.delete(channel);
  // The account is looked up again because another channel with the same open id may have
  // registered since this one logged in.
  if (!identity || accountOf(identity, services)) return refused("请重新登录");
  const { account, password } = register(channel, request, services);
  wechat.of(account).openid = identity.openid;
  accountsIn(services.store).set(identity.openid, { id: account.id });
  return enter(channel, services.players.of(account), { ...request, userPwd: password }, services);
}

/**
 * Drops the record of the open id, so that the next login with it is treated as a newcomer's. An
 * account without an open id has no record to drop.
 */
export function forgetWechat({ account }: Player, store: Store) {
  const { openid } = wechat.of(account);
  if (openid) accountsIn(store).delete(openid);
}

async function identify({ address, secret }: WechatService, appid: string, js_code: string) {
  const query = { appid, secret, js_code, grant_type: "authorization_code" };
  const { openid, session_key } = (await askWechat<Identity>(address, { query })) ?? {};
  // Both parts are needed; an answer that lacks either, or no answer, counts as a failed login.
  return openid && session_key ? { openid, session_key } : undefined;
}

/*
 * Holds the handlers for registering, logging in, proving one's identity, closing an account and
 * logging out. Registrations wait in a line by neighbourhood and logins are counted by channel, so
 * both may be answered later than they were asked. Whoever gets through a login by password ends
 * in enter, which ties the player to the channel.
 */
import { EAccountType, ELoginType, EUserInfoReqType, WRONG_ACCOUNT } from "../../src/wire/accounts";
import { wrap } from "../../src/wire/envelope";
import { EIdentity } from "../../src/wire/identity";
import {
  GeneralMsgSchema,
  RealNameAuthMsgSchema,
  ReqIDFAInMsgSchema,
  ReqLoginMsgSchema,
  ReqLogoutSchema,
  ReqRegisterSchema,
  ReqUserInfoSchema,
  RespLogoutSchema,
} from "../../src/wire/messages";
import { nameOf } from "../../src/wire/requests";
import { isPassword } from "../accounts/passwords";
import { on, onAnybody } from "../answers/handler";
import { inTurn } from "../answers/inTurn";
import { done, refused } from "../answers/outcome";
import { later } from "../store/Later";
import { closeAccount } from "./closeAccount";
import { enter } from "./enter";
import { identityOf, prove } from "./identity";
import { inCrowd } from "./inCrowd";
import { register } from "./register";
import { loginByWechat, registerByWechat } from "./wechat";

/** Nobody finds out which accounts there are. */
const wrongAccount = { ...refused("账号或密码错误"), reasonType: WRONG_ACCOUNT };

/** From a stranger to a player, and back. */
export const loginAnswers = [
  onAnybody(ReqRegisterSchema, (channel, request, services) => {
    const { channels, registrations } = services;
    // Checked before the line, so who is in already neither waits nor uses up a turn.
    if (channel.player) return refused("您已经登录了");
    return inCrowd(channel, registrations, channels, () => {
      if (request.accountType === EAccountType.eWxMiniPrograms)
        return registerByWechat(channel, request, services);
      register(channel, request, services);
      return undefined;
    });
  }),

  onAnybody(ReqLoginMsgSchema, (channel, request, services) => {
    const { accounts, logins, players } = services;
    const { account: name, userPwd } = request;
    // Counted for the channel, not the account: whoever tries passwords must not keep its owner out.
    const attempts = String(channel.id);
    const answer = () => {
      if (request.loginType === ELoginType.eWeiChat) return loginByWechat(channel, request, services);
      const account = accounts.get(Number(name));
      if (!account || !isPassword(userPwd, account.digest)) return wrongAccount;
      // A right password gives its attempt back, so that only wrong ones use up what the channel
      // has.
      logins.giveBack(attempts);
      return enter(channel, players.of(account), request, services);
    };
    return inTurn(logins, attempts, answer);
  }),

  onAnybody(RealNameAuthMsgSchema, ({ player }, { idNumber }, { clock }) => {
    if (!player) return refused("请先登录");
    // Once he is known, another number changes nothing: the account keeps the birthday that was
    // proved.
    if (!player.isWaiting) return done();
    const [{ account }, now] = [player, clock.now()];
    // The request itself counts as done even with an impossible number. The reason tells the
    // client that a number is still wanted, and he goes on waiting.
    if (!prove(account, idNumber, now)) return { ...done(), reasonType: EIdentity.eWanted };
    const identity = identityOf(account, now);
    // A minor has given a valid number and still waits; only eKnown ends it.
    player.isWaiting = identity !== EIdentity.eKnown;
    player.save();
    return { ...done(), reasonType: identity };
  }),

  /** Of use to advertisers, not here. */
  onAnybody(ReqIDFAInMsgSchema, () => {}),

  on(ReqUserInfoSchema, EUserInfoReqType.eLogoffAccount, (player, request, services) =>
    later(services.heads.remove(player.id), () => {
      // He hears of it before he is cut off.
      player.send(GeneralMsgSchema, { ...nameOf(wrap(ReqUserInfoSchema, request)), ...done() });
      // This closes his channel, so it has to be the last step. His picture is gone by now, since
      // later runs this after the removal.
      closeAccount(player, services);
      return undefined;
    }),
  ),

  onAnybody(ReqLogoutSchema, (channel, _, { channels }) => {
    // The answer must go out before the channel closes.
    channel.send(RespLogoutSchema, {});
    channels.close(channel);
  }),
];

import { EAccountBindType, ECodePurpose, EUserInfoReqType, EUserNotice } from "../../src/wire/accounts";
import { isMobile } from "../../src/wire/forms";
import {
  ReqGuestBindSchema,
  ReqMOMsgSchema,
  ReqUserInfoSchema,
  RespUserInfoSchema,
  UserNoticeSchema,
} from "../../src/wire/messages";
import { on } from "../answers/handler";
import { done, refused, tooOften } from "../answers/outcome";
import { bindPhone, CODE_MINUTES, newCode } from "../players/phone";
import { memberInfo } from "./memberInfo";

/** The partner club's members, who are known by their phones. */
export const clubAnswers = [
  on(ReqUserInfoSchema, EUserInfoReqType.eKovVipInfo, (player, { reqType, userId }) => {
    if (userId !== player.id) return refused("只能查看自己的会员信息");
    player.send(RespUserInfoSchema, { reqType, kovMemberInfo: memberInfo(player) });
    return undefined;
  }),

  /**
   * Nothing here sends text messages. In the test mode the client shows them as a phone would; elsewhere anybody could bind
   * any phone by that.
   */
  on(ReqMOMsgSchema, ECodePurpose.eKovVip, (player, { phone }, { codes, testMode }) => {
    if (!testMode) return refused("短信服务暂未开通，请以后再来绑定手机号");
    if (!isMobile(phone)) return refused("请输入正确的手机号");
    if (!codes.allows(player)) return tooOften;
    const content = `【短信】您的验证码是${newCode(player, phone)}，${CODE_MINUTES}分钟内有效`;
    player.send(UserNoticeSchema, { type: EUserNotice.eTextMessage, content });
    return done();
  }),

  on(ReqGuestBindSchema, (player, { bindType, account: phone, identifyCode }, services) => {
    if (bindType !== EAccountBindType.eKovVip) return refused("暂不支持这种绑定");
    if (!services.guesses.allows(player)) return tooOften;
    return bindPhone(player, phone, identifyCode, services) ?? done("绑定成功");
  }),
];

import { kl } from "../core/kl";
import { EUserInfoReqType } from "../wire/kinds";
import { RealNameAuthMsgSchema, ReqClientActionSchema, ReqUserInfoSchema } from "../wire/messages";
import { MessageProxy } from "./MessageProxy";

/** The messages about players. */
export class UserProxy extends MessageProxy {
  userInfoReq(reqType: EUserInfoReqType, userId = kl.DATACENTER.USER_DATA.userID) {
    this.send(ReqUserInfoSchema, { reqType, gameId: kl.CONFIG.GAME_ID, userId });
  }

  guandanUserInfoReq(userId?: number) {
    this.userInfoReq(EUserInfoReqType.eGuandanUserInfo, userId);
  }

  vipInfoReq(userId?: number) {
    this.userInfoReq(EUserInfoReqType.eVipInfo, userId);
  }

  /** Which actions the server wants to hear of. */
  clientActionKeywordsReq() {
    this.send(ReqClientActionSchema, { type: 2 });
  }

  realNameAuthReq(realName: string, idNumber: string) {
    this.send(RealNameAuthMsgSchema, { idType: 1, realName, idNumber });
  }
}

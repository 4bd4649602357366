import { kl } from "../core/kl";
import type { EBonusReqType } from "../wire/kinds";
import { ReqOtherBonusSchema } from "../wire/messages";
import { MessageProxy } from "./MessageProxy";

/** Bonuses, grants and the sign-in calendar. */
export class OtherMsgProxy extends MessageProxy {
  otherBonusReq(reqType: EBonusReqType) {
    this.send(ReqOtherBonusSchema, { reqType, gameId: kl.CONFIG.GAME_ID });
  }
}

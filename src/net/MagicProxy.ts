import { kl } from "../core/kl";
import { nothing } from "../core/Outline";
import type { EStoreType } from "../wire/enums";
import type { EMagicReqType } from "../wire/kinds";
import { ReqMagicInfoSchema, ReqStoreMagicListSchema } from "../wire/messages";
import { MessageProxy } from "./MessageProxy";

/** The items' messages. */
export class MagicProxy extends MessageProxy {
  buyMagicReq: (storeMagicID: number, storeID: number, count?: number) => void = nothing;

  magicInfoReq(type: EMagicReqType, param1 = 0) {
    this.send(ReqMagicInfoSchema, { type, param1 });
  }

  storeMagicListReq(storeType: EStoreType, deptId = 0) {
    this.send(ReqStoreMagicListSchema, { storeType, gameId: kl.CONFIG.GAME_ID, deptId });
  }
}

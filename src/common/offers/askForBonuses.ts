import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import type { EBonusReqType } from "../../wire/bonuses";

/** Asks for a list of bonuses, which bears the number of its request and is told by `Other.bonus_list`. */
export const askForBonuses = (type: EBonusReqType) =>
  ask({
    send: () => kl.NET.OTHERMSG_PROXY.otherBonusReq(type),
    answer: EventDefs.Other.bonus_list,
    fits: ({ reqType }) => Number(reqType) === type,
  });

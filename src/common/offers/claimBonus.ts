import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { type EAdAwardType, EBonusReqType } from "../../wire/bonuses";
import { EOtherMsgHead } from "../../wire/heads";
import { CAME } from "../../wire/items";

export type ClaimDetails = Parameters<typeof kl.NET.OTHERMSG_PROXY.videoAdAwardReq>[1];

/** Claims what is given for a video, or for want of gold. */
export const claimVideoAward = (award: EAdAwardType, details?: ClaimDetails) =>
  claimBonus(EBonusReqType.eVideoAdAward, () => kl.NET.OTHERMSG_PROXY.videoAdAwardReq(award, details));

/** Waits until a bonus has come. Says whether it has; if not, the player has been told why. */
export async function claimBonus(type: EBonusReqType, send: () => void): Promise<boolean> {
  const { answer } = await ask({
    head: EOtherMsgHead.eReqOtherBonus,
    type,
    send,
    answer: EventDefs.Magic.magic_notify,
    fits: ({ eventType }) => eventType === CAME,
  });
  return !!answer;
}

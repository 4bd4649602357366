import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import type { EAdAwardType } from "../../wire/bonuses";
import { CAME } from "../../wire/items";
import type { RequestName } from "../../wire/requests";

export type ClaimDetails = Parameters<typeof kl.NET.OTHERMSG_PROXY.videoAdAwardReq>[1];

/** Claims what is given for a video, or for want of gold. */
export const claimVideoAward = (award: EAdAwardType, details?: ClaimDetails) =>
  claimBonus(() => kl.NET.OTHERMSG_PROXY.videoAdAwardReq(award, details));

/**
 * Waits until a bonus has come. Says whether it has; if not, the player has been told why. One that costs something is
 * not `isEarned`: what he has given up he doesn't pay later.
 */
export async function claimBonus(send: () => RequestName, isEarned = true): Promise<boolean> {
  const { answer } = await ask({
    send,
    answer: EventDefs.Magic.magic_notify,
    fits: ({ eventType }) => eventType === CAME,
    isEarned,
  });
  return !!answer;
}

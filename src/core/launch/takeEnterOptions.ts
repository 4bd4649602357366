import { ESPConfig } from "../../wire/app";
import { kl } from "../kl";
import type { EnterOptions } from "../phone/SdkFactory";
import { enterParameter, partnerSign } from "./enterOptions";

/** Notes who has invited the player, and changes to the channel of the link. Says whether that is another one. */
export function takeEnterOptions(options: EnterOptions): boolean {
  const { CONFIG, DATACENTER } = kl;
  const sharer = Number(enterParameter(options, "shareUserId"));
  if (sharer > 0) DATACENTER.USER_DATA.inviteUserId = sharer;

  const channel = channelOf(options);
  if (!channel || channel === CONFIG.SP) return false;
  CONFIG.saveSpToLocalStorage(channel);
  return true;
}

/** The partner's players have one of their own, unless the link names another. */
function channelOf(options: EnterOptions): number | undefined {
  const named = Number.parseInt(enterParameter(options, "sp") ?? "", 10);
  if (named > 0) return named;
  return partnerSign(options) ? ESPConfig.eTesmoSP : undefined;
}

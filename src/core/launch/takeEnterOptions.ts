import { kl } from "../kl";
import type { EnterOptions } from "../SdkFactory";
import { settings } from "../settings";
import { ESPConfig } from "../TypeDefs";
import { enterParameter, partnerParameter } from "./enterOptions";

/** Notes who has invited the player, and changes to the channel of the link. Says whether that is another one. */
export function takeEnterOptions(options: EnterOptions): boolean {
  const { CONFIG, DATACENTER } = kl;
  const sharer = Number(enterParameter(options, "shareUserId"));
  if (sharer > 0) DATACENTER.USER_DATA.inviteUserId = sharer;

  const former = CONFIG.SP;
  const wanted = Number.parseInt(enterParameter(options, "sp") ?? "", 10);
  if (wanted > 0 && wanted !== former) {
    CONFIG.saveSpToLocalStorage(wanted);
    return true;
  }
  const sign = partnerParameter(options, "sign");
  if (!sign || partnerParameter(options, "from") !== settings.partnerId) return false;
  CONFIG.saveSpToLocalStorage(ESPConfig.eTesmoSP);
  DATACENTER.USER_DATA.enterParam.launchSign = sign;
  return true;
}

import { kl } from "../core/kl";
import { isNumber, optional, parseJson, recordOf } from "../core/utils/json";
import { adKeys } from "./ActionKeyDefs";

const isCallbackInfo = recordOf({ adType: optional(isNumber), adShowType: optional(isNumber) });

/** Reports what the player sees and does. The server names the keys that it wants to hear of. */
export class ReportMgr {
  readonly AD_SDK_CALLBACK_INFO = "tabo.ad.callback.info";

  /** The texts are for the log only. */
  report(actionKey: string, params: readonly number[] = [], texts: readonly string[] = []) {
    console.info("tabo-h5 : report", actionKey, params, texts);
    const key = kl.DATACENTER.USER_DATA.isAdCardValid() ? keyWithAdCard(actionKey) : actionKey;
    if (key) kl.NET.USER_PROXY.clientActionReq(key, params);
    else console.info("tabo-h5 : no ad with an ad card", actionKey);
  }

  /** Takes the JSON text that an ad SDK has called back with. */
  reportAdSdkCallbackInfo(text: string) {
    const info = parseJson(text, isCallbackInfo, "ad callback");
    if (info) this.report(this.AD_SDK_CALLBACK_INFO, [info.adType ?? 0, info.adShowType ?? 0]);
  }
}

/** With an ad card no ad is shown: all there is to report is that its award was taken. */
function keyWithAdCard(key: string): string | undefined {
  const ad = Object.values(adKeys).find((keys) => Object.values(keys).includes(key));
  if (!ad) return key;
  return key === ad.finished ? ad.finishedbyadcard : undefined;
}

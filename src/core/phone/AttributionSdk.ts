import { logError } from "../../engine";
import { settings } from "../settings";
import { SystemMgr } from "./SystemMgr";

/** Tells the ad platform what became of the players that it sent. */
export interface AttributionSdk {
  getInitResult(): { inited: boolean };
  setOpenId(openId: string): void;
  onRegister(): void;
  onPurchase(fen: number): void;
  onEnterForeground(): void;
  onEnterBackground(): void;
  track(action: string, params?: object): void;
}

interface AttributionSdkClass {
  new (start: { user_action_set_id: string; secret_key: string; appid: string }): AttributionSdk;
  setDebug(isDebug: boolean): void;
  setRequestConcurrency(count: number): void;
}

/** The mini game's package puts the SDK into the global scope; without it nothing is reported. */
export function startAttributionSdk() {
  try {
    const { AttributionSDK } = globalThis as { AttributionSDK?: AttributionSdkClass };
    if (!AttributionSDK) return undefined;
    AttributionSDK.setDebug(SystemMgr.isDebug);
    AttributionSDK.setRequestConcurrency(2);
    const sdk = new AttributionSDK({
      user_action_set_id: settings.attributionSetId,
      secret_key: settings.attributionKey,
      appid: settings.wxAppId,
    });
    console.info("tabo-h5 : attribution SDK", sdk.getInitResult());
    return sdk;
  } catch (error) {
    logError("attribution SDK", error);
    return undefined;
  }
}

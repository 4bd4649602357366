import { EventMgr } from "../EventMgr";
import { NativeSdkCallback } from "../NativeDefs";
import { NetAddress } from "../NetAddress";
import { httpRequest } from "./http";

export function sdkCallbackInfoReport(adType: number, adShowType: number, info: unknown): void {
  EventMgr.emit(NativeSdkCallback.AdReportCallback, JSON.stringify({ adType, adShowType, info }));
}

/** For hunting a fault on somebody else's device. */
export function tmpDebugInfoReport(text: string): void {
  const body = `kl_tmp_debug_info (${Date.now()}) : ${text}`;
  httpRequest(NetAddress.instance.clientLogUrl, undefined, { body });
}

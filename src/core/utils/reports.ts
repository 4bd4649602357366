/*
 * Passes reports on in two ways: as an event carrying JSON text, and as a request to the log
 * address, whose answer nobody hears, so a failure there goes unnoticed.
 */
import { EventMgr } from "../EventMgr";
import { NetAddress } from "../NetAddress";
import { NativeSdkCallback } from "../phone/NativeDefs";
import { httpRequest } from "./http";

export function sdkCallbackInfoReport(adType: number, adShowType: number, info: unknown): void {
  EventMgr.emit(NativeSdkCallback.AdReportCallback, JSON.stringify({ adType, adShowType, info }));
}

/** A debug aid: writes a line into the web service's log. */
export function tmpDebugInfoReport(text: string): void {
  const body = `kl_tmp_debug_info (${Date.now()}) : ${text}`;
  httpRequest(NetAddress.instance.clientLogUrl, undefined, { body });
}

import { logError } from "../../engine";
import { type HostLine, platform } from "../../platform";
import type { NativeKey } from "../EventDefs";
import { EventMgr } from "../EventMgr";
import { NativeSdkCallback, NativeSdks, NativeTools } from "./NativeDefs";

const NAMES = [NativeSdkCallback, NativeTools, NativeSdks].flatMap((table) => Object.values(table));

/** The bridge to the native host. What the host says travels on the event bus under its own name. */
export class NativeBridgeMgr {
  private static made: NativeBridgeMgr | undefined;

  static get instance() {
    if (NativeBridgeMgr.made?.host !== platform.host) NativeBridgeMgr.made = undefined;
    NativeBridgeMgr.made ??= new NativeBridgeMgr(platform.host);
    return NativeBridgeMgr.made;
  }

  private constructor(private readonly host: HostLine | undefined) {
    host?.listen(NAMES, (name, text) => {
      // The name only: the text may hold a password.
      console.info(`KLCore : native event ${name}`);
      // Harmony's host may use names that no table knows; then nobody listens.
      EventMgr.emit(name as NativeKey, text);
    });
  }

  /** Calls of one name share the host's next answer. A call that fails answers with "". */
  callNativeMethod(name: NativeKey, argText = "{}", callback?: (text: string) => void, isSync = true) {
    if (!this.host) return;
    if (callback) EventMgr.once(name, callback);
    try {
      this.host.call(name, argText, isSync);
    } catch (error) {
      logError(`native call ${name}`, error);
      EventMgr.emit(name, "");
    }
  }
}

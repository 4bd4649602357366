import { logError } from "../engine/log";
import { browserPlatform } from "./browser";
import type { Files } from "./Files";
import { isSigned } from "./isSigned";
import type { Heard, HostLine, Platform, System } from "./Platform";

/** The class of Harmony's host that answers calls. */
const HARMONY_CLASS = "entry/src/main/ets/NativeSDK";

/**
 * What a native host puts into the global scope as `nativeHost`. Its web view keeps no copies of the game's files, since
 * those of another version have the same names.
 */
export type NativeHost = { system: System; files: Files } & (EventHost | ReturningHost);

/** Android and iOS: calls go out, and all that comes back are events. */
export interface EventHost {
  dispatchEvent(name: string, text: string): void;
  addEventListener(name: string, heard: (text: string) => void): void;
}

/** Harmony: a call returns its answer, and events come to the global function `onArkTsEvent`. */
export interface ReturningHost {
  callStaticMethod(className: string, method: string, text: string, isSync: boolean): Answer;
}

type Answer = string | undefined | Promise<string | undefined>;

/** The game in the host's web view, with the page's storage and the host's device. */
export function nativePlatform(host: NativeHost): Platform {
  const page = browserPlatform();
  return {
    ...page,
    kind: "native",
    address: { ...page.address, origin: "" },
    system: host.system,
    files: host.files,
    isSigned,
    host: "callStaticMethod" in host ? returningLine(host) : eventLine(host),
  };
}

export function eventLine(host: EventHost): HostLine {
  return {
    listen(names, heard) {
      for (const name of names) host.addEventListener(name, (text) => heard(name, text));
    },
    call: (name, text) => host.dispatchEvent(name, text),
  };
}

export function returningLine(host: ReturningHost): HostLine {
  let heard: Heard = () => {};
  const answer = (name: string, text: string | undefined) => {
    if (text !== undefined) heard(name, text);
  };
  return {
    listen(_names, listener) {
      heard = listener;
      Object.assign(globalThis, { onArkTsEvent: listener });
    },
    call(name, text, isSync) {
      const given = host.callStaticMethod(HARMONY_CLASS, `entry/${name}`, text, isSync);
      if (!(given instanceof Promise)) return answer(name, given);
      given
        .catch((error) => {
          logError(`native call ${name}`, error);
          return "";
        })
        .then((late) => answer(name, late));
    },
  };
}

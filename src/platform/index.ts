import { browserPlatform } from "./browser";
import { headlessPlatform } from "./headless";
import { type MiniGameApi, type MiniGameCanvas, miniGamePlatform } from "./minigame";
import { type NativeHost, nativePlatform } from "./native";
import type { Platform } from "./Platform";

export type * from "./Files";
export type * from "./Platform";

/** What hosts put into the global scope. */
interface Hosts {
  nativeHost?: NativeHost;
  wx?: MiniGameApi;
  canvas?: MiniGameCanvas;
}

/** What the builds that are not for browsers look for there. */
const WANTED: Partial<Record<string, keyof Hosts>> = { native: "nativeHost" };

export let platform = choosePlatform(globalThis as Hosts);

function choosePlatform(hosts: Hosts): Platform {
  const { nativeHost, wx, canvas } = hosts;
  const wanted = WANTED[import.meta.env?.MODE];
  if (wanted && !hosts[wanted]) console.warn(`${wanted} is missing: the game runs as in a browser`);
  if (nativeHost) return nativePlatform(nativeHost);
  if (wx) return miniGamePlatform(wx, canvas);
  return typeof document === "undefined" ? headlessPlatform() : browserPlatform();
}

/** Puts another platform in place; what it returns puts the former one back. */
export function usePlatform(other: Partial<Platform>) {
  const former = platform;
  platform = { ...former, ...other };
  return () => {
    platform = former;
  };
}

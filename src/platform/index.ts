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

export let platform = choosePlatform(globalThis as Hosts);

function choosePlatform({ nativeHost, wx, canvas }: Hosts): Platform {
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

import { browserPlatform } from "./browser";
import { headlessPlatform } from "./headless";
import { type NativeHost, nativePlatform } from "./native";
import type { Platform } from "./Platform";

export type * from "./Files";
export type { MiniGameApi } from "./minigame/MiniGameApi";
export type * from "./Platform";

/** The mini game puts its own in place before anything else loads. */
export let platform = choosePlatform(globalThis as { nativeHost?: NativeHost });

function choosePlatform({ nativeHost }: { nativeHost?: NativeHost }): Platform {
  const isMissing = import.meta.env?.MODE === "native" && !nativeHost;
  if (isMissing) console.warn("nativeHost is missing: the game runs as in a browser");
  if (nativeHost) return nativePlatform(nativeHost);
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

import { browserPlatform } from "./browser";
import { headlessPlatform } from "./headless";
import type { Platform } from "./Platform";

export type * from "./Files";
export type * from "./Platform";

export let platform: Platform = typeof document === "undefined" ? headlessPlatform() : browserPlatform();

/** Puts another platform in place; what it returns puts the former one back. */
export function usePlatform(other: Partial<Platform>) {
  const former = platform;
  platform = { ...former, ...other };
  return () => {
    platform = former;
  };
}

/*
 * Holds `readSystem` to the name, version and mobile flag it must find in each user agent.
 */
import { expect, test } from "vitest";
import { readSystem } from "./browser";

// The Android row also contains "Linux", so it fails if the Linux pattern is tried first.
test.each([
  ["Mozilla/5.0 (iPhone; CPU iPhone OS 17_4 like Mac OS X) Mobile/15E148", "iOS", "17.4", true],
  ["Mozilla/5.0 (Linux; Android 14; Pixel 8) Mobile Safari/537.36", "Android", "14", true],
  ["Mozilla/5.0 (Phone; OpenHarmony 5.0) Mobile", "HarmonyOS", "5.0", true],
  ["Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)", "macOS", "10.15.7", false],
  ["Mozilla/5.0 (X11; Linux x86_64)", "Linux", "", false],
])("%s", (userAgent, name, version, isMobile) => {
  expect(readSystem(userAgent)).toEqual({ name, version, isMobile });
});

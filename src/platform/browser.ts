/*
 * Builds the platform of an ordinary web page from the page's own storage, address and window and
 * the page modules beside it. The system is read once, when the platform is made. `readSystem`
 * needs nothing but the text it is given, so it can be tried without a browser.
 */
import { watchCode } from "./lostCode";
import type { Platform, System, SystemName } from "./Platform";
import { pageBack } from "./pageBack";
import { pageNetwork } from "./pageNetwork";
import { pagePhone } from "./pagePhone";
import { randomBytes } from "./randomBytes";
import { remembering } from "./remembering";
import { pageSecrets } from "./secrets";

export function browserPlatform(): Platform {
  return {
    kind: "browser",
    system: readSystem(navigator.userAgent),
    /** Asked for at each use: where storage is forbidden, even naming it throws. */
    storage: remembering(() => localStorage),
    secrets: pageSecrets,
    phone: pagePhone,
    network: pageNetwork,
    address: { origin: location.origin, query: location.search.slice(1) },
    randomBytes,
    openUrl: (url) => window.open(url, "_blank", "noopener"),
    holdBack: pageBack(),
    watchCode,
  };
}

/** The first that fits: HarmonyOS also calls itself Android, and Android Linux. */
const SYSTEMS: [name: SystemName, pattern: RegExp][] = [
  ["HarmonyOS", /(?:OpenHarmony|HarmonyOS) ?([\d.]*)/],
  ["Android", /Android ?([\d.]*)/],
  ["iOS", /(?:iPhone|iPad|iPod).*? OS ([\d_]+)/],
  ["Windows", /Windows NT ([\d.]+)/],
  ["macOS", /Mac OS X ([\d_.]+)/],
  ["Linux", /Linux()/],
];

export function readSystem(userAgent: string): System {
  for (const [name, pattern] of SYSTEMS) {
    const version = userAgent.match(pattern)?.[1];
    // The empty group in the Linux pattern still captures a text, so a system without a version
    // counts as found; undefined means that the pattern did not fit.
    if (version === undefined) continue;
    return { name, version: version.replaceAll("_", "."), isMobile: /Mobi|Android|iPad/.test(userAgent) };
  }
  return { name: undefined, version: "", isMobile: false };
}

/*
 * Gives code that runs without a page a platform whose texts and secrets lie in maps, made anew by
 * each call, while phone, network and random bytes come from the same modules as in a browser.
 */
import type { Platform, SecretStore, TextStore } from "./Platform";
import { pageNetwork } from "./pageNetwork";
import { pagePhone } from "./pagePhone";
import { randomBytes } from "./randomBytes";

/** Without a page, as in tests and scripts: everything lasts as long as the process. */
export function headlessPlatform(): Platform {
  return {
    kind: "browser",
    system: { name: undefined, version: "", isMobile: false },
    storage: memoryStore(),
    secrets: memorySecrets(),
    phone: pagePhone,
    network: pageNetwork,
    address: { origin: "http://localhost", query: "" },
    randomBytes,
    openUrl: () => {},
    holdBack: () => () => {},
  };
}

export function memoryStore(): TextStore {
  const texts = new Map<string, string>();
  return {
    // A Map answers undefined for an unknown key, where `TextStore` promises null; a stored empty
    // text is kept apart from that.
    getItem: (key) => texts.get(key) ?? null,
    setItem: (key, text) => void texts.set(key, text),
    removeItem: (key) => void texts.delete(key),
    clear: () => texts.clear(),
  };
}

export function memorySecrets(): SecretStore {
  const secrets = new Map<string, string>();
  return {
    get: async (key) => secrets.get(key),
    set: async (key, secret) => void secrets.set(key, secret),
    remove: async (key) => void secrets.delete(key),
  };
}

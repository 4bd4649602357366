import type { Platform, System, SystemName } from "../Platform";
import { remembering } from "../remembering";
import type { MiniGameApi, MiniGameCanvas } from "./MiniGameApi";
import { networkOf } from "./network";
import { phoneOf } from "./phone";
import { randomOf } from "./random";
import { secretsOf, storageOf } from "./storage";

const SYSTEMS: Record<string, SystemName> = { android: "Android", ios: "iOS", ohos: "HarmonyOS" };

/** `canvas` is the one that the game is drawn on. */
export function miniGamePlatform(api: MiniGameApi, canvas: MiniGameCanvas): Platform {
  return {
    kind: "minigame",
    miniGame: api,
    system: readSystem(api),
    storage: remembering(() => storageOf(api)),
    secrets: secretsOf(api),
    phone: phoneOf(api, canvas),
    network: networkOf(api),
    randomBytes: randomOf(api),
    address: { origin: "", query: "" },
    openUrl: () => {},
    /** The gesture belongs to the app around the game, which keeps the game as it is. */
    holdBack: () => () => {},
    collectGarbage: () => api.triggerGC(),
  };
}

function readSystem(api: MiniGameApi): System {
  const { platform, system } = api.getDeviceInfo();
  return { name: SYSTEMS[platform], version: system.replace(/^\D*/, ""), isMobile: platform in SYSTEMS };
}

import { type Box, DESIGN } from "../../engine/space";
import type { AccountProfile, Platform, System, SystemName } from "../Platform";
import { remembering } from "../remembering";
import { done, type MiniGameApi, type MiniGameCanvas } from "./MiniGameApi";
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
    profileButton: (box, heard) => layProfileButton(api, box, heard),
    pay: (order) => done((ends) => api.requestMidasPayment({ ...order, ...ends })),
    isLoginValid: () =>
      done((ends) => api.checkSession(ends)).then(
        () => true,
        () => false,
      ),
  };
}

/** The platform counts in pixels from the top. */
function layProfileButton(api: MiniGameApi, box: Box, heard: (profile: AccountProfile) => void) {
  const { windowHeight } = api.getWindowInfo();
  const scale = windowHeight / DESIGN.height;
  const style = {
    left: box.x * scale,
    top: windowHeight - (box.y + box.height) * scale,
    width: box.width * scale,
    height: box.height * scale,
  };
  const button = api.createUserInfoButton({ type: "text", text: "", withCredentials: false, style });
  button.onTap(({ userInfo }) => userInfo && heard(userInfo));
  return () => button.destroy();
}

function readSystem(api: MiniGameApi): System {
  const { platform, system } = api.getDeviceInfo();
  return { name: SYSTEMS[platform], version: system.replace(/^\D*/, ""), isMobile: platform in SYSTEMS };
}

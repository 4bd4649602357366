/** The app: where it comes from, whether there is a newer one, and what happens to it. */
import type { Values } from "./values";

/** The channels through which the app is distributed. */
export const ESPConfig = {
  eDefaultTestSP: 10010001,
  eDefaultSP: 10020001,
  ePelora_01: 10030001,
  ePelora_02: 10030002,
  eTesmoSP: 10050002,
  eOrbelGame: 10130001,
  eYSDK: 10140001,
  eAppleStore: 10150001,
  eHuaWei_HarMony: 10020003,
  eHuaWei_Android: 10180001,
  eNoctar_WeiXin: 10200001,
  eHonor: 10210001,
  eWeiXin_Android: 10220001,
} as const;
export type ESPConfig = Values<typeof ESPConfig>;

/** Whether the player needs a newer app, as the `verStatus` of the login answer says. */
export const EAppUpdate = { eNone: 0, eOptional: 1, eForced: 2 } as const;

/** Moments of the app's life that the server is told of. */
export const GameEventConf = {
  shankhand: { type: 0, name: "shankhand" },
  reconnect: { type: 1, name: "reconnect" },
  onShow: { type: 2, name: "onShow" },
  onHide: { type: 3, name: "onHide" },
  loginSucc: { type: 4, name: "loginSucc" },
  loadScene: { type: 5, name: "loadScene" },
  loadSceneSucc: { type: 6, name: "loadSceneSucc" },
} as const;
export type GameEvent = Values<typeof GameEventConf>;

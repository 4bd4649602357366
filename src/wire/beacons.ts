import type { Values } from "./heads";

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

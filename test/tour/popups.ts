import { statesOf } from "./Stop";

/** What lies above all scenes, over a plain one. */
export const stops = statesOf("popups", [
  ...["question", "notice", "agreement", "about", "toasts"],
  ...["loading", "matching", "progress", "spinner"],
  ...["redDots", "icons", "awards", "nextAward", "realAward"],
  ...["service", "serviceOnWechat"],
]);

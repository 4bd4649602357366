/*
 * Starts the real game in the page and offers `window.hall`, whose methods act as a player would
 * and wait for the result. The benchmarks call them by name from outside, one at a time. They
 * share the running game and the draw counter, so a method expects the scene and the screens that
 * the calls before it have left.
 */
import "../../src/main";
import { EventDefs } from "../../src/core/EventDefs";
import { EventMgr } from "../../src/core/EventMgr";
import { kl } from "../../src/core/kl";
import { PrefabConf } from "../../src/core/PrefabConf";
import { press, scenes } from "../../src/engine";
import { openedByHand } from "../../src/hall/dailyOffers";
import { frame, graphics, until } from "./screen";

const MIDDLE = "hall_content/hall_middle";
const ICONS = 6;

declare global {
  interface Window {
    hall: typeof hall;
  }
}

const hasIcons = () => {
  // While another scene is shown there is no such node, and the empty list counts as not ready.
  const slots = scenes.root.find(MIDDLE)?.children ?? [];
  return slots.filter((slot) => slot.children.length > 0).length === ICONS;
};
const isOpen = (name: string) => !!kl.POPLAYER_MGR?.findPopNodeByName(name);
const isComplete = () => hasIcons() && !isOpen("FlashLoading");

/** Each ends when what it is about stands on the screen, and gives a number. */
export const hall = {
  async drawCalls() {
    await until(isComplete);
    await new Promise((resolve) => setTimeout(resolve, 1000));
    // The most of 20 frames, as a single one may happen to draw less. The counter goes back to 0
    // before each.
    let most = 0;
    for (let i = 0; i < 20; i++) {
      graphics.draws = 0;
      await frame();
      most = Math.max(most, graphics.draws);
    }
    return most;
  },

  /** In megabytes. */
  async graphicsMemory() {
    return graphics.megabytes();
  },

  /** The pictures of offers are the largest that come and go over a scene. */
  async openOffer() {
    await kl.POPLAYER_MGR?.open(PrefabConf.Hall.limited_time_discount, openedByHand);
    await new Promise((resolve) => setTimeout(resolve, 1000));
    return 0;
  },

  /** In frames. */
  async tap() {
    press(scenes.root.find(`${MIDDLE}/icon_1/hall_icon`)!);
    let frames = 0;
    // Looks before the first frame, so a screen that is already open gives 0.
    while (!isOpen("GameZoneList")) {
      await frame();
      frames++;
    }
    return frames;
  },

  async closeScreens() {
    kl.POPLAYER_MGR?.removeAllPopNode();
    await new Promise((resolve) => setTimeout(resolve, 500));
    return 0;
  },

  async goToTable() {
    EventMgr.emit(EventDefs.Lobby.quick_start_game);
    // The scene alone is not enough: the deal must have started too.
    await until(() => scenes.current === "GameScene" && kl.DATACENTER.GAME_DATA.startData);
    await new Promise((resolve) => setTimeout(resolve, 3000));
    return 0;
  },

  /** In milliseconds. */
  async comeBack() {
    // Begun before the event, so that the whole change of scene counts. The end is looked for once
    // a frame, so the result can be late by about one frame.
    const begun = performance.now();
    EventMgr.emit(EventDefs.Guandan.exit_go_hall_scene);
    await until(() => scenes.current === "HallScene" && isComplete());
    return performance.now() - begun;
  },
};
window.hall = hall;

import "../../src/main";
import { EventDefs } from "../../src/core/EventDefs";
import { EventMgr } from "../../src/core/EventMgr";
import { kl } from "../../src/core/kl";
import { press, scenes } from "../../src/engine";

const MIDDLE = "hall_content/hall_middle";
const ICONS = 6;

declare global {
  interface Window {
    hall: typeof hall;
  }
}

const frame = () => new Promise<number>(requestAnimationFrame);

async function until(holds: () => unknown) {
  while (!holds()) await frame();
}

const hasIcons = () => {
  const slots = scenes.root.find(MIDDLE)?.children ?? [];
  return slots.filter((slot) => slot.children.length > 0).length === ICONS;
};
const isOpen = (name: string) => !!kl.POPLAYER_MGR?.findPopNodeByName(name);
const isComplete = () => hasIcons() && !isOpen("FlashLoading");

/** How often the graphics card was told to draw. */
let drawn = 0;
for (const name of ["drawElements", "drawArrays", "drawElementsInstanced", "drawArraysInstanced"] as const) {
  const draw: (...args: never[]) => void = WebGL2RenderingContext.prototype[name];
  Object.assign(WebGL2RenderingContext.prototype, {
    [name](this: WebGL2RenderingContext, ...args: never[]) {
      drawn++;
      draw.apply(this, args);
    },
  });
}

/** Each ends when what it is about stands on the screen, and gives a number. */
export const hall = {
  async drawCalls() {
    await until(isComplete);
    await new Promise((resolve) => setTimeout(resolve, 1000));
    let most = 0;
    for (let i = 0; i < 20; i++) {
      drawn = 0;
      await frame();
      most = Math.max(most, drawn);
    }
    return most;
  },

  /** In frames. */
  async tap() {
    press(scenes.root.find(`${MIDDLE}/icon_1/hall_icon`)!);
    let frames = 0;
    while (!isOpen("GameZoneList")) {
      await frame();
      frames++;
    }
    return frames;
  },

  async closeZones() {
    kl.POPLAYER_MGR?.removeAllPopNode();
    await new Promise((resolve) => setTimeout(resolve, 500));
    return 0;
  },

  async goToTable() {
    EventMgr.emit(EventDefs.Lobby.quick_start_game);
    await until(() => scenes.current === "GameScene" && kl.DATACENTER.GAME_DATA.startData);
    await new Promise((resolve) => setTimeout(resolve, 3000));
    return 0;
  },

  /** In milliseconds. */
  async comeBack() {
    const begun = performance.now();
    EventMgr.emit(EventDefs.Guandan.exit_go_hall_scene);
    await until(() => scenes.current === "HallScene" && isComplete());
    return performance.now() - begun;
  },
};
window.hall = hall;

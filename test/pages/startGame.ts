import "../../src/services";
import { kl } from "../../src/core/kl";
import { MultiCategoryResourceManager } from "../../src/core/MultiCategoryResourceManager";
import { renewPopLayer } from "../../src/core/popups/PopLayerMgr";
import { type AtlasName, game, holdPictures } from "../../src/engine";

declare global {
  interface Window {
    /** Shows the page in one of its states. */
    show(state: string): unknown;
  }
}

/** The whole game before its first scene, with these pictures beside those that every screen has. */
export async function startGame(...pictures: AtlasName[]) {
  await game.start();
  await holdPictures(["kit", "common", ...pictures]);
  kl.init();
  await kl.getOnline();
  await renewPopLayer();
}

/** The same with what a table shows. */
export async function startTable(...pictures: AtlasName[]) {
  await startGame("cards", "table", "table/felt-jade", ...pictures);
  await MultiCategoryResourceManager.instance.loadCategoryConfig("gamebg");
}

/** The page shows each of these when it is asked to, and no other screens but those that stay. */
export function showAlone(states: Readonly<Record<string, () => unknown>>, ...stays: string[]) {
  window.show = async (name) => {
    kl.POPLAYER_MGR?.removeAllPopNode(stays);
    await states[name]!();
  };
}

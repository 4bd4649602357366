import { type Layouts, provideLayouts } from "../../src/core/BundleMgr";
import { bundles } from "../../src/engine";
import { layouts } from "../../src/services";

/** All screens of the game, and a test's own ones. What an earlier test put into their place is gone. */
export function provideScreens(more: Layouts = {}) {
  bundles.remove("Prefab");
  provideLayouts({ ...layouts, ...more });
}

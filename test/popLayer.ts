import { type Layouts, provideLayouts } from "../src/core/BundleMgr";
import { kl } from "../src/core/kl";
import { renewPopLayer } from "../src/core/PopLayerMgr";
import { bundles } from "../src/engine";
import { layouts } from "../src/services";
import { newSession } from "./session";

/** A new session with a real pop-up layer over an empty scene, which can open a test's own screens as well. */
export async function newPopLayer(more: Layouts = {}) {
  const session = newSession();
  bundles.remove("Prefab");
  provideLayouts({ ...layouts, ...more });
  kl.POPLAYER_MGR = undefined;
  await renewPopLayer();
  return { ...session, layer: kl.POPLAYER_MGR! };
}

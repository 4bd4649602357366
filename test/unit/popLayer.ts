import type { Layouts } from "../../src/core/BundleMgr";
import { kl } from "../../src/core/kl";
import { renewPopLayer } from "../../src/core/popups/PopLayerMgr";
import { provideScreens } from "./screens";
import { newSession } from "./session";

/** A new session with a real pop-up layer over an empty scene, which can open a test's own screens as well. */
export async function newPopLayer(more: Layouts = {}) {
  const session = newSession();
  provideScreens(more);
  kl.POPLAYER_MGR = undefined;
  await renewPopLayer();
  return { ...session, layer: kl.POPLAYER_MGR! };
}

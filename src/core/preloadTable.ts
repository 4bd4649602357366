import { bundleMgr } from "./BundleMgr";
import { PrefabConf } from "./PrefabConf";

const { face_player, gamedesk_ui, invite_ui, other_player } = PrefabConf.Guandan;

/** Fetches all that a table is made of, so that it comes as a whole. A friends' room has something to say on it. */
export async function preloadTable({ isRoom = false } = {}) {
  const screens = [gamedesk_ui, other_player, face_player, ...(isRoom ? [invite_ui] : [])];
  await Promise.all(screens.map(({ path }) => bundleMgr.preloadPrefab(path)));
}

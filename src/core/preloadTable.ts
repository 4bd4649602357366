import { isDuplicateRule } from "../wire/rooms";
import { bundleMgr } from "./BundleMgr";
import { PrefabConf } from "./PrefabConf";

const { face_player, gamedesk_ui, invite_duplicate_ui, invite_ui, other_player } = PrefabConf.Guandan;

/** Fetches all that a table is made of, so that it comes as a whole. A friends' room has something to say on it. */
export async function preloadTable(roomRule?: Parameters<typeof isDuplicateRule>[0]) {
  const ofRoom = isDuplicateRule(roomRule) ? [invite_ui, invite_duplicate_ui] : [invite_ui];
  const screens = [gamedesk_ui, other_player, face_player, ...(roomRule ? ofRoom : [])];
  await Promise.all(screens.map(({ path }) => bundleMgr.preloadPrefab(path)));
}

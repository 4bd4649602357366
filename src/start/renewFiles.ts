import { bundleMgr } from "../core/BundleMgr";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { guard, type Node } from "../engine";
import { platform } from "../platform";
import { HotUpdate } from "./HotUpdate";
import { BELOW_LOGO } from "./TitlePicture";

const { apk_path: INSTALLER } = StorageKeys.Global;
const { hotupdate_bar: BAR } = PrefabConf.Public;

/** Brings an installed game's files up to date. When there are new ones the game starts again, and this never ends. */
export async function renewFiles(title: Node) {
  const version = await kl.PHONE_TOOL.getVersionCodeAsync();
  kl.DATACENTER.COMMON_DATA.versionCode = version;
  guard("left-over installer", dropInstaller);
  const bar = title.addChild(await bundleMgr.loadAndInstantiatePrefab(BAR.path));
  bar.setPosition(BELOW_LOGO.x, BELOW_LOGO.y);
  const update = bar.get(HotUpdate)!;
  await new Promise<void>((done) => {
    update.finishedCallback = done;
    update.startHotUpdate(version);
  });
  bar.destroy();
}

/** The app that it was for runs by now, or the player didn't want it. */
function dropInstaller() {
  const path = LocalStorageMgr.getItem(INSTALLER);
  if (path && platform.files?.exists(path)) platform.files.remove(path);
  LocalStorageMgr.removeItem(INSTALLER);
}

import { clock } from "../../engine";
import { DUDAV } from "../DUDAV";
import { kl } from "../kl";
import { LocalStorageMgr } from "../LocalStorageMgr";
import { StorageKeys } from "../StorageKeys";
import { SystemMgr } from "../SystemMgr";
import { removeHotUpdate } from "../utils/files";

const KEY = StorageKeys.Global.current_Version;

/** What a hot update fetched for an older app must not run in a newer one. Says whether the app starts again. */
export async function dropOldUpdate(): Promise<boolean> {
  const version = await kl.PHONE_TOOL.getVersionCodeAsync();
  kl.DATACENTER.COMMON_DATA.versionCode = version;
  const former = LocalStorageMgr.getItem(KEY);
  // First, or a folder that cannot be removed would have the app start again for ever.
  LocalStorageMgr.setItem(KEY, version);
  if (SystemMgr.isNativeIOS || !former || former === version || !removeHotUpdate(former)) return false;
  clock.after(500, () => {
    console.info("tabo-h5 : onShow 删除旧目录成功，重启游戏");
    DUDAV.restartApp();
  });
  return true;
}

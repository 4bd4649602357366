import { platform } from "../../platform";
import { LocalStorageMgr } from "../storage/LocalStorageMgr";
import { StorageKeys } from "../storage/StorageKeys";
import { getHotUpdateWritablePath, removeHotUpdate } from "../utils/files";
import { restartSoon } from "./restartSoon";

const KEY = StorageKeys.Global.current_Version;

/** What a hot update fetched for an older app must not run in a newer one. Says whether the app starts again. */
export function dropOldUpdate(version: string): boolean {
  const former = LocalStorageMgr.getItem(KEY);
  // First, or a folder that cannot be removed would have the app start again for ever.
  LocalStorageMgr.setItem(KEY, version);
  if (former === version || (!former && isUpdated(version)) || !removeHotUpdate(former)) return false;
  restartSoon("删除旧目录成功，重启游戏");
  return true;
}

/** A device that keeps no texts would else drop each update that it has just fetched. */
function isUpdated(version: string) {
  return platform.files?.searchPaths[0]?.startsWith(getHotUpdateWritablePath(version));
}

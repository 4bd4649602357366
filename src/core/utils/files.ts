import { logError } from "../../engine";
import { platform } from "../../platform";
import { LocalStorageMgr } from "../storage/LocalStorageMgr";
import { StorageKeys } from "../storage/StorageKeys";
import { md5 } from "./md5";

/** Where the file of an address is kept. */
export function getDownloadFilePath(url: string, ext: string): string {
  return `${platform.files?.writablePath ?? ""}${md5(url)}.${ext.replace(/^\./, "")}`;
}

export function isFileExist(path: string): boolean {
  return platform.files?.exists(path) ?? false;
}

export function isDownloadFileExist(url: string, ext: string): boolean {
  return isFileExist(getDownloadFilePath(url, ext));
}

export function delDownloadFile(url: string, ext: string): void {
  const path = getDownloadFilePath(url, ext);
  if (isFileExist(path)) platform.files?.remove(path);
}

/** The folder of a hot update, or of all of them without a version. */
export function getHotUpdateWritablePath(version = ""): string {
  const root = (platform.files?.writablePath ?? "").replace(/\/?$/, "/");
  return `${root}kl-gd-asset/${version && `${version}/`}`;
}

/** From the next start on the game has only the files that the app came with. Says whether there were others. */
export function removeHotUpdate(version = ""): boolean {
  const { files } = platform;
  const folder = getHotUpdateWritablePath(version);
  LocalStorageMgr.removeItem(StorageKeys.Global.hotUpdate_searchPaths);
  if (!files?.exists(folder)) return false;
  try {
    // First, for nobody may look in a folder that is gone by half.
    files.searchPaths = files.searchPaths.filter((path) => !path.startsWith(folder));
    files.remove(folder);
    return true;
  } catch (error) {
    logError("Failed to remove directory for old version", error);
    return false;
  }
}

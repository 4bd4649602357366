import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { getHotUpdateWritablePath } from "../../core/utils/files";
import { platform } from "../../platform";
import { checkUpdate } from "./checkUpdate";
import { fetchFiles } from "./fetchFiles";
import { HotUpdateCode, HotUpdateError } from "./HotUpdateError";
import type { GameFile, Manifest } from "./Manifest";
import { VersionFolder } from "./VersionFolder";

/**
 * Looks for a newer version and leaves it to the next start. Says whether there is one. It grows in a folder that the
 * game doesn't look in, and takes its place there in one step: whenever the app is killed, the game is whole.
 */
export async function renewGame(manifestUrl: string, root: string, tell: (ratio: number) => void) {
  const packaged = new VersionFolder(manifestUrl.replace(/[^/\\]*$/, ""));
  const [first, second] = [new VersionFolder(`${root}1/`), new VersionFolder(`${root}2/`)];
  const running = [first, second].find(isInUse) ?? packaged;
  const spare = running === first ? second : first;
  const arrivals = new VersionFolder(`${root}arrivals/`);
  const installed = await running.readManifest();
  if (!installed) {
    throw new HotUpdateError(HotUpdateCode.LoadManifestFailed, "读取本地project.manifest文件失败");
  }
  const newest = await checkUpdate(installed);
  if (!newest) {
    console.info("KLHotUpdate 已是最新版本");
    spare.remove();
    arrivals.remove();
    return false;
  }
  await spare.open(newest);
  const changed = without(newest, await packaged.readManifest());
  await fetchFiles(changed, spare, { running, arrivals, packageUrl: newest.packageUrl }, tell);
  putInFront(spare);
  return true;
}

function isInUse({ path }: VersionFolder) {
  return platform.files!.searchPaths.includes(path);
}

/**
 * The pictures and sounds that the app came with needn't be there twice. Page and scripts are: once a newer app is
 * installed, the version starts a last time, and must not come upon other scripts.
 */
function without({ files }: Manifest, packaged?: Manifest): GameFile[] {
  const known = new Set(packaged?.files.map(keyOf));
  return files.filter((file) => isCode(file) || !known.has(keyOf(file)));
}

const isCode = ({ path }: GameFile) => /\.(html|js)$/.test(path);

const keyOf = ({ path, md5, size }: GameFile) => [path, md5, size].join();

/** Before what the app came with, and in place of the version before it, whose files would hide some of these. */
function putInFront({ path }: VersionFolder) {
  const files = platform.files!;
  const others = files.searchPaths.filter((other) => !other.startsWith(getHotUpdateWritablePath()));
  files.searchPaths = [path, ...others];
  LocalStorageMgr.setItem(StorageKeys.Global.hotUpdate_searchPaths, files.searchPaths);
}

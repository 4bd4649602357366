import { clock, logError } from "../../engine";
import { HotUpdateCode, HotUpdateError } from "./HotUpdateError";
import type { GameFile } from "./Manifest";
import type { VersionFolder } from "./VersionFolder";

const AT_ONCE = 2;
const MOST_RETRIES = 7;
const RETRY_MS = 1000;
/** When no further file has come for so long, the player begins without. What came stays for the next time. */
const PATIENCE_MS = 30_000;

/** What a version is made from: the one that runs, and the one on the server. */
interface Sources {
  running: VersionFolder;
  /** Takes the downloads. Those of an earlier version may still arrive there, however late. */
  arrivals: VersionFolder;
  packageUrl: string;
}

/** Brings files into a folder, and tells how far it is. Fails when one of them cannot be had. */
export async function fetchFiles(
  files: readonly GameFile[],
  folder: VersionFolder,
  sources: Sources,
  tell: (ratio: number) => void,
): Promise<void> {
  let count = 0;
  let cameAt = clock.now;
  const isLate = () => clock.now - cameAt > PATIENCE_MS;
  const fetch = async (file: GameFile) => {
    if (isLate()) return false;
    if (!(await fetchFile(file, folder, sources))) return false;
    cameAt = clock.now;
    tell(++count / files.length);
    return true;
  };
  let missing = await failing(files, fetch);
  for (let retries = 0; missing.length > 0 && retries < MOST_RETRIES && !isLate(); retries++) {
    await clock.wait(RETRY_MS);
    missing = await failing(missing, fetch);
  }
  if (missing.length === 0) return;
  throw new HotUpdateError(
    HotUpdateCode.UpdateFailed,
    `${missing.length} of ${files.length} files are missing`,
  );
}

/** Those files that could not be fetched. */
async function failing(files: readonly GameFile[], fetch: (file: GameFile) => Promise<boolean>) {
  const waiting = files.values();
  const failed: GameFile[] = [];
  const work = async () => {
    for (const file of waiting) if (!(await fetch(file))) failed.push(file);
  };
  await Promise.all(Array.from({ length: AT_ONCE }, work));
  return failed;
}

/** Says whether the file is there now, and whole. Nothing gets there unchecked. */
async function fetchFile(file: GameFile, folder: VersionFolder, { running, arrivals, packageUrl }: Sources) {
  try {
    if (await folder.read(file)) return true;
    const known = (await running.read(file)) ?? (await arrivals.read(file));
    await folder.write(file, known ?? (await arrivals.download(file, packageUrl)));
    return true;
  } catch (error) {
    logError(`KLHotUpdate ${file.path}`, error);
    return false;
  }
}

import { LocalStorageMgr } from "../storage/LocalStorageMgr";
import { inTime, ProtectedStorageMgr } from "../storage/ProtectedStorageMgr";
import { StorageKeys } from "../storage/StorageKeys";

const { uid: UID, pwd: PASSWORD } = StorageKeys.User;

/** Nobody waits for it, and slow is better than lost. */
const MOST_WRITING_MS = 30_000;

/** Whose account it is, also where the device doesn't keep it. */
let current = "";

/** Without a password the stored one stays. Says whether the player will be found again at the next start. */
export function saveLocalAccount(uid: number | string, password?: string): Promise<boolean> {
  console.info(`tabo-h5 : saveLocalAccount ${uid}`);
  const account = String(uid);
  current = account;
  const written = password ? ProtectedStorageMgr.setItem(PASSWORD, password) : Promise.resolve(true);
  // The id stands for a password that is there: without it, a storage that can't be read has nothing to lose.
  const kept = written.then((is) => is && current === account && LocalStorageMgr.setItem(UID, account));
  return inTime(kept, MOST_WRITING_MS);
}

/** Empty texts when there is none. */
export function getLocalAccount(): [uid: string, password: string] {
  return [current || LocalStorageMgr.getItem(UID, ""), ProtectedStorageMgr.getItem(PASSWORD) ?? ""];
}

export function removeLocalAccount(): void {
  current = "";
  LocalStorageMgr.removeItem(UID);
  ProtectedStorageMgr.removeItem(PASSWORD);
}

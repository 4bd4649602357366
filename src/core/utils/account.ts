import { LocalStorageMgr } from "../storage/LocalStorageMgr";
import { ProtectedStorageMgr } from "../storage/ProtectedStorageMgr";
import { StorageKeys } from "../storage/StorageKeys";

const { uid: UID, pwd: PASSWORD } = StorageKeys.User;

/** Without a password the stored one stays. */
export function saveLocalAccount(uid: number | string, password?: string): void {
  console.info(`tabo-h5 : saveLocalAccount ${uid}`);
  LocalStorageMgr.setItem(UID, uid);
  if (password) ProtectedStorageMgr.setItem(PASSWORD, password);
}

/** Empty texts when there is none. */
export function getLocalAccount(): [uid: string, password: string] {
  return [LocalStorageMgr.getItem(UID, ""), ProtectedStorageMgr.getItem(PASSWORD) ?? ""];
}

export function removeLocalAccount(): void {
  LocalStorageMgr.removeItem(UID);
  ProtectedStorageMgr.removeItem(PASSWORD);
}

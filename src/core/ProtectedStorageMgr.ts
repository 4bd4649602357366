import { logError } from "../engine/log";
import { platform } from "../platform";
import { LocalStorageMgr } from "./LocalStorageMgr";
import { StorageKeys } from "./StorageKeys";

const KEYS = [StorageKeys.User.pwd];

/**
 * The secrets of the local account. Platforms answer for protected storage later, while the game asks at once:
 * `load` reads all before the services start, from then on memory answers and changes are written behind.
 */
export class ProtectedStorageMgr {
  private static readonly secrets = new Map<string, string>();
  private static written = Promise.resolve();

  static async load() {
    await Promise.all(KEYS.map(read));

    async function read(key: string) {
      try {
        const secret = await platform.secrets.get(key);
        if (secret !== undefined) ProtectedStorageMgr.secrets.set(key, secret);
      } catch (error) {
        logError("protected storage", error);
      }
    }
  }

  /** An earlier version kept secrets in the plain store; one that is found there moves over. */
  static getItem(key: string) {
    const secret = ProtectedStorageMgr.secrets.get(key);
    if (secret !== undefined) return secret;
    const left = LocalStorageMgr.getItem(key);
    if (left !== undefined) ProtectedStorageMgr.setItem(key, left);
    return left;
  }

  static setItem(key: string, secret: string) {
    ProtectedStorageMgr.secrets.set(key, secret);
    ProtectedStorageMgr.write(async () => {
      await platform.secrets.set(key, secret);
      LocalStorageMgr.removeItem(key);
    });
  }

  static removeItem(key: string) {
    ProtectedStorageMgr.secrets.delete(key);
    LocalStorageMgr.removeItem(key);
    ProtectedStorageMgr.write(() => platform.secrets.remove(key));
  }

  /** One after the other, so that the last change is the one that stays. */
  private static write(change: () => Promise<void>) {
    ProtectedStorageMgr.written = ProtectedStorageMgr.written
      .then(change)
      .catch((error) => logError("protected storage", error));
  }
}

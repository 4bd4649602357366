import { clock } from "../../engine/clock";
import { logError } from "../../engine/log";
import { platform } from "../../platform";
import { LocalStorageMgr } from "./LocalStorageMgr";
import { StorageKeys } from "./StorageKeys";

const KEYS = [StorageKeys.User.pwd];

/** Some browsers never answer until the page is opened anew. */
const PATIENCE_MS = 3000;

/**
 * The secrets of the local account. Platforms answer for protected storage later, while the game asks at once:
 * `load` reads all, from then on memory answers and changes are written behind.
 */
export class ProtectedStorageMgr {
  private static readonly secrets = new Map<string, string>();
  private static loaded: Promise<unknown> = Promise.resolve();
  private static written = Promise.resolve();

  static load() {
    ProtectedStorageMgr.loaded = Promise.all(KEYS.map(ProtectedStorageMgr.read));
  }

  /** Waits until the secrets are known. Says whether they are, for the storage may never answer. */
  static isLoaded(): Promise<boolean> {
    return new Promise((resolve) => {
      const timer = clock.after(PATIENCE_MS, () => resolve(false));
      ProtectedStorageMgr.loaded.then(() => {
        timer.cancel();
        resolve(true);
      });
    });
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

  /** What has been set meanwhile is newer. */
  private static async read(key: string) {
    const { secrets } = ProtectedStorageMgr;
    try {
      const secret = await platform.secrets.get(key);
      if (secret !== undefined && !secrets.has(key)) secrets.set(key, secret);
    } catch (error) {
      logError("protected storage", error);
    }
  }

  /** One after the other, so that the last change is the one that stays. */
  private static write(change: () => Promise<void>) {
    ProtectedStorageMgr.written = ProtectedStorageMgr.written
      .then(change)
      .catch((error) => logError("protected storage", error));
  }
}

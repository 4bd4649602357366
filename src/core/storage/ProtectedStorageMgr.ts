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
  /** Of which secrets the storage has what memory has. */
  private static readonly stored = new Set<string>();
  private static loaded = Promise.resolve(true);
  private static written = Promise.resolve(true);

  /** Begins with what earlier runs have left. */
  static load() {
    ProtectedStorageMgr.secrets.clear();
    ProtectedStorageMgr.stored.clear();
    ProtectedStorageMgr.loaded = ProtectedStorageMgr.readAll();
  }

  /** Waits until the secrets are known, and tries again if they couldn't be read. Says whether they are. */
  static isLoaded(): Promise<boolean> {
    const { loaded, readAll } = ProtectedStorageMgr;
    ProtectedStorageMgr.loaded = loaded.then((isLoaded) => isLoaded || readAll());
    return inTime(ProtectedStorageMgr.loaded);
  }

  /** An earlier version kept secrets in the plain store; one that is found there moves over. */
  static getItem(key: string) {
    const secret = ProtectedStorageMgr.secrets.get(key);
    if (secret !== undefined) return secret;
    const left = LocalStorageMgr.getItem(key);
    if (left !== undefined) ProtectedStorageMgr.setItem(key, left);
    return left;
  }

  /** Says later whether the secret will be there at the next start. */
  static setItem(key: string, secret: string): Promise<boolean> {
    const { secrets, stored } = ProtectedStorageMgr;
    if (stored.has(key) && secrets.get(key) === secret) return Promise.resolve(true);
    secrets.set(key, secret);
    stored.delete(key);
    return ProtectedStorageMgr.write(async () => {
      await platform.secrets.set(key, secret);
      if (secrets.get(key) === secret) stored.add(key);
      LocalStorageMgr.removeItem(key);
    });
  }

  static removeItem(key: string) {
    ProtectedStorageMgr.secrets.delete(key);
    ProtectedStorageMgr.stored.delete(key);
    LocalStorageMgr.removeItem(key);
    ProtectedStorageMgr.write(() => platform.secrets.remove(key));
  }

  private static async readAll(): Promise<boolean> {
    const reads = await Promise.all(KEYS.map(ProtectedStorageMgr.read));
    return reads.every(Boolean);
  }

  /** What has been set meanwhile is newer. Says whether the storage could be read. */
  private static async read(key: string): Promise<boolean> {
    const { secrets, stored } = ProtectedStorageMgr;
    try {
      const secret = await platform.secrets.get(key);
      if (secret === undefined || secrets.has(key)) return true;
      secrets.set(key, secret);
      stored.add(key);
      return true;
    } catch (error) {
      logError("protected storage", error);
      return false;
    }
  }

  /** One after the other, so that the last change is the one that stays. Says whether it was made. */
  private static write(change: () => Promise<void>): Promise<boolean> {
    const written = ProtectedStorageMgr.written.then(change).then(
      () => true,
      (error) => {
        logError("protected storage", error);
        return false;
      },
    );
    ProtectedStorageMgr.written = written;
    return written;
  }
}

/** False when the storage doesn't answer. */
export function inTime(answer: Promise<boolean>, patienceMs = PATIENCE_MS): Promise<boolean> {
  return new Promise((resolve) => {
    const timer = clock.after(patienceMs, () => resolve(false));
    answer.then((is) => {
      timer.cancel();
      resolve(is);
    });
  });
}

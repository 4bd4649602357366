import { platform, type TextStore } from "../../platform";

type Storable = string | number | boolean | object | null | undefined;

/** The only road to the local storage. Nothing here throws: what fails is logged and reads as missing. */
export class LocalStorageMgr {
  /**
   * Keeps objects as JSON, all else as text. What means nothing (0, false, "", absent) is refused. Says whether the item
   * will be there at the next start.
   */
  static setItem(key: string, value: Storable): boolean {
    if (!key || !value) {
      console.warn("localStorage key或value不合法");
      return false;
    }
    const text = typeof value === "object" ? JSON.stringify(value) : String(value);
    const set = (storage: TextStore) => {
      storage.setItem(key, text);
      return true;
    };
    return attempt(`设置 localStorage 项时出错 (key: ${key}):`, set) ?? false;
  }

  static getItem(key: string): string | undefined;
  static getItem<T>(key: string, defaultValue: T): string | T;
  static getItem(key: string, defaultValue?: unknown) {
    return attempt("获取 localStorage 项时出错:", (storage) => storage.getItem(key)) || defaultValue;
  }

  static getBoolean(key: string, defaultValue = false) {
    const text = LocalStorageMgr.getItem(key);
    return text === undefined ? defaultValue : text === "true";
  }

  static removeItem(key: string) {
    attempt("移除 localStorage项时出错:", (storage) => storage.removeItem(key));
  }

  static clear() {
    attempt("清空 localStorage 时出错:", (storage) => storage.clear());
  }
}

function attempt<T>(fault: string, use: (storage: TextStore) => T) {
  try {
    return use(platform.storage);
  } catch (error) {
    console.error(fault, error);
    return undefined;
  }
}

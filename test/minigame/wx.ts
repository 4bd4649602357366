/*
 * Builds the wx object that the game finds in the worker, and tell, which passes the phone's
 * events to the handlers that the game has set through wx. What needs a page, such as the keyboard
 * and the profile button, goes out through lay. Storage, player and query belong to one call of
 * makeHost and begin anew with the next.
 */
import type { KeyboardOptions, MiniGameApi, WindowInfo } from "../../src/platform/minigame/MiniGameApi";
import { loadPackage, Picture } from "./folder";
import { MENU_CORNER } from "./menuButton";
import { connectSocket, request } from "./web";

export interface Start {
  canvas: OffscreenCanvas;
  size: WindowInfo;
  /** What opens the game: "?player=bob&roomNo=7" for Bob, who follows an invitation. */
  link: string;
}

/** What happens to the phone. */
export interface Told {
  event: string;
  args: object;
}

export interface ProfileButtonOptions {
  image?: string;
  style: Record<"left" | "top" | "width" | "height", number>;
}

type Heard = (event?: object) => void;

interface Ends {
  success?(result: object): void;
  fail?(error: object): void;
  complete?(): void;
}

/** By which the platform tells what has opened the game. */
const FROM_CHAT = 1007;

const PLAYER = { nickName: "小王子", gender: 2, province: "江苏", city: "淮安", avatarUrl: "" };

const EVENTS =
  "TouchStart TouchMove TouchEnd TouchCancel KeyboardInput KeyboardConfirm KeyboardComplete Show Hide WindowResize " +
  "AudioInterruptionEnd ProfileButtonTap NetworkStatusChange NetworkWeakChange MemoryWarning ShareAppMessage ShareTimeline AddToFavorites";

// The game itself doesn't find them any more.
const { OffscreenCanvas, crypto } = globalThis;

/** What the phone lays over the game, and without options takes away. */
export interface Overlay {
  /**
   * No key at all leaves the keyboard as it is, while a key without options closes it.
   */
  keyboard?: { options?: KeyboardOptions };
  profileButton?: { options?: ProfileButtonOptions };
}

/** The platform's object `wx`, as far as the game needs it on its way to a table, and by whom that is told. */
export function makeHost({ canvas, size, link }: Start, lay: (overlay: Overlay) => void) {
  const handlers = new Map(EVENTS.split(" ").map((name) => [name, new Set<Heard>()]));
  // Makes a pair for each name, such as onTouchStart and offTouchStart. The handlers are in a Set,
  // so one that is added twice is heard once, and removing it takes the same function.
  const events = [...handlers].flatMap(([name, heard]) => [
    [`on${name}`, (handler: Heard) => heard.add(handler)],
    [`off${name}`, (handler: Heard) => heard.delete(handler)],
  ]);
  const canvases = [canvas];
  let knowsMenu = false;
  // The link "?player=bob&roomNo=7" gives the player bob and the query { roomNo: "7" }; without a
  // player it is ada.
  const { player = "ada", ...query } = Object.fromEntries(new URLSearchParams(link));
  const stored = new Map<string, string>();
  const wx = {
    ...Object.fromEntries(events),
    getWindowInfo: () => size,
    /** At first it doesn't know yet. */
    getMenuButtonBoundingClientRect() {
      const { width, height } = MENU_CORNER;
      // In a window 800 wide, the first call gives zeros and later ones give left 800 - 100 = 700
      // and bottom 12 + 32 = 44.
      const place = knowsMenu ? { left: size.windowWidth - width, bottom: height } : { left: 0, bottom: 0 };
      knowsMenu = true;
      return place;
    },
    getDeviceInfo: () => ({ brand: "test", model: "test", platform: "android", system: "Android 14" }),
    // The first call takes the page's own canvas, the one that shows on the screen; later calls
    // get new ones beside it.
    createCanvas: () => canvases.pop() ?? new OffscreenCanvas(1, 1),
    createImage: () => new Picture(1, 1),
    showKeyboard: ending((options: KeyboardOptions) => ({ shown: lay({ keyboard: { options } }) })),
    hideKeyboard: () => lay({ keyboard: {} }),
    loadSubpackage: ending(({ name }: { name: string }) => loadPackage(name)),

    getStorageSync: (key: string) => stored.get(key) ?? "",
    setStorageSync: (key: string, text: string) => stored.set(key, text),
    removeStorageSync: (key: string) => stored.delete(key),
    clearStorageSync: () => stored.clear(),
    setStorage: ending(({ key, data }: { key: string; data: string }) => stored.set(key, data)),
    getStorage: ending(({ key }: { key: string }) => {
      // Thrown inside ending, so the game gets it through fail.
      if (!stored.has(key)) throw { errMsg: "getStorage:fail data not found" };
      return { data: stored.get(key) };
    }),
    removeStorage: ending(({ key }: { key: string }) => ({ removed: stored.delete(key) })),

    getRandomValues: ending(({ length }: { length: number }) => ({
      randomValues: crypto.getRandomValues(new Uint8Array(length)).buffer,
    })),
    getNetworkType: ending(() => ({ networkType: "wifi" })),
    connectSocket,
    request,

    login: ending(() => ({ code: `${player}-${Date.now()}` })),
    checkSession: ending(() => ({})),
    /** A new player has allowed nothing yet. */
    getSetting: ending(() => ({ authSetting: {} })),
    createUserInfoButton(options: ProfileButtonOptions) {
      lay({ profileButton: { options } });
      const heard = handlers.get("ProfileButtonTap")!;
      // The page has one profile button, so a new one drops the handlers of the one before.
      // Otherwise a tap would call both.
      heard.clear();
      return {
        onTap: (handler: Heard) =>
          heard.add(() => handler({ userInfo: PLAYER, iv: "iv", encryptedData: "data" })),
        destroy: () => lay({ profileButton: {} }),
      };
    },
    getLaunchOptionsSync: () => ({ scene: FROM_CHAT, query }),
    getEnterOptionsSync: () => ({ scene: FROM_CHAT, query }),
    shareAppMessage: ({ query }: { query: string }) => console.info(`shared: ${query}`),
    setUserCloudStorage() {},
    showShareMenu() {},
    updateShareMenu: ending(() => ({})),
    setKeepScreenOn() {},
    vibrateLong() {},
    triggerGC() {},
  } satisfies Partial<Record<keyof MiniGameApi, unknown>>;

  const tell = ({ event, args }: Told) => {
    // Goes through a copy, since a handler may add others while it runs, and the Set itself would
    // visit those in the same round.
    for (const heard of [...handlers.get(event)!]) heard(args);
  };
  return { wx, tell };
}

/** A call that tells its end as the platform's do. */
function ending<Options>(work: (options: Options) => object | Promise<object>) {
  // Takes the callbacks out, so that work gets the other options alone. Work starts after the call
  // has returned, and even a synchronous throw in it goes to fail. The complete callback follows
  // once success or a given fail has run.
  return ({ success, fail, complete, ...options }: Options & Ends) => {
    Promise.resolve(options as Options)
      .then(work)
      .then(success, fail)
      .then(complete);
  };
}

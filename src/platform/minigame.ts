/*
 * Translates the parts of a platform into calls to the mini game's `api` object.
 * `miniGamePlatform` reads the system at once and hands `api` on to the makers of storage,
 * secrets, phone and network, whose objects keep it and ask it when they are used. Calls that end
 * by callbacks go through `done`, so a failure is a rejected promise unless the method turns it
 * into a value. Picked and captured pictures both leave through `exportPicture` as the path of a
 * temporary file. The only state held here is the last known connection and, for each socket,
 * whether this side has closed it.
 */
import { type Box, DESIGN } from "../engine/space";
import type {
  AccountProfile,
  Network,
  Phone,
  Platform,
  SecretStore,
  System,
  SystemName,
  TextStore,
} from "./Platform";
import { remembering } from "./remembering";

/** Ends a call to the mini-game platform. */
interface Ends<Result = unknown> {
  /**
   * Both are optional, so that a call whose end nobody waits for, such as the one in `vibrate`,
   * can leave them out.
   */
  success?(result: Result): void;
  fail?(error: unknown): void;
}

interface ExportOptions {
  x?: number;
  y?: number;
  width: number;
  height: number;
  /**
   * The cut-out of `width` by `height` is scaled to this size. `cropToSquare` gives the same
   * numbers for both, since its canvas already has the final size.
   */
  destWidth: number;
  destHeight: number;
  fileType: "png" | "jpg";
  /**
   * Counts for jpg only, from 0 to 1.
   */
  quality?: number;
}

interface MiniGameImage {
  width: number;
  height: number;
  src: string;
  onload: ((event: unknown) => void) | null;
  onerror: ((event: unknown) => void) | null;
}

export interface MiniGameCanvas {
  width: number;
  height: number;
  getContext(kind: "2d"): { drawImage(image: MiniGameImage, ...fromAndTo: number[]): void };
  toTempFilePath(options: ExportOptions & Ends<{ tempFilePath: string }>): void;
}

/** What the game uses of the platform's global object `wx`. */
export interface MiniGameApi {
  getDeviceInfo(): { brand: string; model: string; platform: string; system: string };
  getStorageSync(key: string): string;
  setStorageSync(key: string, text: string): void;
  removeStorageSync(key: string): void;
  clearStorageSync(): void;
  getStorage(options: { key: string; encrypt: boolean } & Ends<{ data: string }>): void;
  setStorage(options: { key: string; data: string; encrypt: boolean } & Ends): void;
  removeStorage(options: { key: string } & Ends): void;
  triggerGC(): void;
  requestMidasPayment(options: Ends): void;
  checkSession(options: Ends): void;
  vibrateLong(options: Ends): void;
  getNetworkType(options: Ends<{ networkType: string }>): void;
  setClipboardData(options: { data: string } & Ends): void;
  showToast(options: { title: string; icon: "none" | "success"; duration: number }): void;
  chooseMedia(
    options: { count: number; mediaType: ["image"] } & Ends<{ tempFiles: { tempFilePath: string }[] }>,
  ): void;
  createImage(): MiniGameImage;
  createCanvas(): MiniGameCanvas;
  saveImageToPhotosAlbum(options: { filePath: string } & Ends): void;
  uploadFile(options: { url: string; filePath: string; name: string } & Ends<{ data: string }>): void;
  onNetworkStatusChange(heard: (status: { isConnected: boolean }) => void): void;
  connectSocket(options: { url: string }): MiniGameSocket;
  getWindowInfo(): { windowHeight: number };
  createUserInfoButton(options: {
    type: "text";
    text: string;
    withCredentials: boolean;
    style: Record<"left" | "top" | "width" | "height", number>;
  }): ProfileButton;
}

interface ProfileButton {
  /** Without a profile when the player declines. */
  onTap(heard: (answer: { userInfo?: AccountProfile }) => void): void;
  destroy(): void;
}

interface MiniGameSocket {
  onOpen(heard: () => void): void;
  onMessage(heard: (message: { data: ArrayBuffer }) => void): void;
  onClose(heard: (end: { code: number }) => void): void;
  onError(heard: (error: unknown) => void): void;
  send(options: { data: ArrayBuffer }): void;
  close(options: object): void;
}

/** The longest side of a picked picture. */
const PICTURE_SIDE = 320;

/** A failed upload has no HTTP status. */
const UPLOAD_FAILED = 100;

/**
 * The keys are the names that `getDeviceInfo` gives. Being listed here also decides `isMobile` in
 * `readSystem`, so an entry for a desktop system would make it count as a phone.
 */
const SYSTEMS: Record<string, SystemName> = { android: "Android", ios: "iOS", ohos: "HarmonyOS" };

/** `canvas` is the one that the game is drawn on. */
export function miniGamePlatform(api: MiniGameApi, canvas?: MiniGameCanvas): Platform {
  return {
    kind: "minigame",
    system: readSystem(api),
    storage: remembering(() => storageOf(api)),
    secrets: secretsOf(api),
    phone: phoneOf(api, canvas),
    network: networkOf(api),
    openUrl: () => {},
    /** The gesture belongs to the app around the game, which keeps the game as it is. */
    holdBack: () => () => {},
    collectGarbage: () => api.triggerGC(),
    profileButton: (box, heard) => layProfileButton(api, box, heard),
    // The callbacks are spread last, so those of `done` win over any that `order` brings along;
    // otherwise the promise might never settle.
    pay: (order) => done((ends) => api.requestMidasPayment({ ...order, ...ends })),
    // Never rejects: whatever makes the check fail, the answer is false.
    isLoginValid: () =>
      done((ends) => api.checkSession(ends)).then(
        () => true,
        () => false,
      ),
  };
}

/** The platform counts in pixels from the top. */
function layProfileButton(api: MiniGameApi, box: Box, heard: (profile: AccountProfile) => void) {
  // Read once for each button, so one that is already laid does not follow a later change of the
  // window. The design's height fills the window's, and widths use the same scale. With a window
  // 400 high and a scale of 0.5, a box at y 100 and 60 high gets top 400 - 160 * 0.5 = 320 and
  // height 30; it ends at 350, which is 50 above the bottom, as 100 * 0.5 asks.
  const { windowHeight } = api.getWindowInfo();
  const scale = windowHeight / DESIGN.height;
  const style = {
    left: box.x * scale,
    top: windowHeight - (box.y + box.height) * scale,
    width: box.width * scale,
    height: box.height * scale,
  };
  const button = api.createUserInfoButton({ type: "text", text: "", withCredentials: false, style });
  // A player who declines sends no profile, and `heard` is not called; the button stays and can be
  // tapped again.
  button.onTap(({ userInfo }) => userInfo && heard(userInfo));
  // The button belongs to the platform and not to the game's canvas, so it stays on the screen
  // until the caller calls this.
  return () => button.destroy();
}

/** Turns a call that ends by callbacks into a promise. */
function done<Result>(call: (ends: Required<Ends<Result>>) => void) {
  // The promise settles by the first callback that comes. If `call` itself throws, it rejects as
  // well.
  return new Promise<Result>((success, fail) => call({ success, fail }));
}

function readSystem(api: MiniGameApi): System {
  const { platform, system } = api.getDeviceInfo();
  // Cuts all that stands before the first digit: "iOS 17.4" becomes "17.4". A text without digits
  // leaves an empty version. The name is undefined for a platform that is not in `SYSTEMS`.
  return { name: SYSTEMS[platform], version: system.replace(/^\D*/, ""), isMobile: platform in SYSTEMS };
}

function storageOf(api: MiniGameApi): TextStore {
  return {
    // The platform answers with an empty text for an unknown key, where `TextStore` wants null. A
    // text that was stored empty therefore reads as null too.
    getItem: (key) => api.getStorageSync(key) || null,
    setItem: (key, text) => api.setStorageSync(key, text),
    removeItem: (key) => api.removeStorageSync(key),
    clear: () => api.clearStorageSync(),
  };
}

/** The platform enciphers what it is asked to, under names of its own. */
function secretsOf(api: MiniGameApi): SecretStore {
  const name = (key: string) => `protected.${key}`;
  return {
    // A missing secret and a failed read both end in `fail`, and both come back as undefined.
    // Writing and removing do reject, so their callers learn of a failure.
    get: (key) =>
      done<{ data: string }>((ends) => api.getStorage({ key: name(key), encrypt: true, ...ends })).then(
        ({ data }) => data,
        () => undefined,
      ),
    async set(key, secret) {
      await done((ends) => api.setStorage({ key: name(key), data: secret, encrypt: true, ...ends }));
    },
    async remove(key) {
      await done((ends) => api.removeStorage({ key: name(key), ...ends }));
    },
  };
}

function phoneOf(api: MiniGameApi, canvas?: MiniGameCanvas): Phone {
  return {
    get brand() {
      return api.getDeviceInfo().brand;
    },
    async terminalInfo() {
      const { brand, model, platform } = api.getDeviceInfo();
      // Blanks are dropped within each part, so the one that is left divides brand from model:
      // "Xiaomi" and "Mi 10" give "Xiaomi Mi10". Elsewhere the model stands alone and keeps its
      // blanks.
      return platform === "android" ? `${withoutBlanks(brand)} ${withoutBlanks(model)}` : model;
    },
    async networkType() {
      const { networkType } = await done<{ networkType: string }>((ends) => api.getNetworkType(ends));
      return networkType;
    },
    vibrate: () => api.vibrateLong({}),
    async copyText(data) {
      await done((ends) => api.setClipboardData({ data, ...ends }));
    },
    showToast: (title) => api.showToast({ title, icon: "none", duration: 2000 }),
    pickPicture: () => pickPicture(api),
    // Without a size the picture is as large as the area itself.
    async captureScreen(area, { width, height } = area) {
      if (!canvas) throw new Error("Canvas not found!");
      return exportPicture(canvas, { ...area, destWidth: width, destHeight: height, fileType: "png" });
    },
    async saveToAlbum(filePath, doneText) {
      // The toast comes only after the picture is saved; a failure rejects before it and shows
      // nothing.
      await done((ends) => api.saveImageToPhotosAlbum({ filePath, ...ends }));
      api.showToast({ title: doneText, icon: "success", duration: 3000 });
    },
    // A failed upload does not reject: it resolves to `UPLOAD_FAILED` with the error as text, so
    // callers must look at the status.
    uploadFile: (url, filePath, name) =>
      done<{ data: string }>((ends) => api.uploadFile({ url, filePath, name, ...ends })).then(
        ({ data }) => [200, data],
        (error) => [UPLOAD_FAILED, String(error)],
      ),
  };
}

function networkOf(api: MiniGameApi): Network {
  // Taken for true until the platform tells of the first change.
  let isOnline = true;
  api.onNetworkStatusChange(({ isConnected }) => {
    isOnline = isConnected;
  });
  return {
    get isOnline() {
      return isOnline;
    },
    // Tells of later changes only; what holds at the moment is in `isOnline`.
    watch: (heard) => api.onNetworkStatusChange(({ isConnected }) => heard(isConnected)),
    open(url, events) {
      const socket = api.connectSocket({ url });
      let isClosed = false;
      // Wraps a listener so that it falls silent once this side has closed the socket, as `Socket`
      // promises. An end that comes from the other side is still told.
      const unlessClosed =
        <Args extends unknown[]>(tell: (...args: Args) => void) =>
        (...args: Args) => {
          if (!isClosed) tell(...args);
        };
      socket.onOpen(unlessClosed(events.opened));
      socket.onMessage(unlessClosed(({ data }) => events.received(new Uint8Array(data))));
      socket.onClose(unlessClosed(({ code }) => events.closed(code)));
      socket.onError(unlessClosed(events.failed));
      return {
        send: ({ buffer }) => socket.send({ data: buffer }),
        close() {
          // Set before the socket is closed, so that the end which this very call brings about is
          // not told.
          isClosed = true;
          socket.close({});
        },
      };
    },
  };
}

function withoutBlanks(text: string) {
  return text.replace(/\s/g, "");
}

async function exportPicture(canvas: MiniGameCanvas, options: ExportOptions) {
  const { tempFilePath } = await done<{ tempFilePath: string }>((ends) =>
    canvas.toTempFilePath({ ...options, ...ends }),
  );
  return tempFilePath;
}

async function pickPicture(api: MiniGameApi) {
  const { tempFiles } = await done<{ tempFiles: { tempFilePath: string }[] }>((ends) =>
    api.chooseMedia({ count: 1, mediaType: ["image"], ...ends }),
  );
  const path = tempFiles[0]?.tempFilePath;
  // No path gives undefined. When cropping fails, the picture is still used, whole and in its own
  // size.
  return path && cropToSquare(api, path).catch(() => path);
}

/** The picture's central square, no larger than needed. */
async function cropToSquare(api: MiniGameApi, path: string) {
  const image = api.createImage();
  await new Promise((resolve, reject) => {
    // Both handlers must be there before `src` is set, for that starts the loading.
    image.onload = resolve;
    image.onerror = reject;
    image.src = path;
  });
  // A picture of 1000 by 600 gives a square of 600, drawn 320 large, with left 200 and top 0. One
  // of 200 by 100 gives a square of 100 that stays 100, as small pictures are not enlarged.
  const square = Math.min(image.width, image.height);
  const side = Math.min(square, PICTURE_SIDE);
  // The size comes before the drawing, since setting it clears a canvas.
  const canvas = Object.assign(api.createCanvas(), { width: side, height: side });
  const [left, top] = [(image.width - square) / 2, (image.height - square) / 2];
  canvas.getContext("2d").drawImage(image, left, top, square, square, 0, 0, side, side);
  const size = { width: side, height: side, destWidth: side, destHeight: side };
  return exportPicture(canvas, { ...size, fileType: "jpg", quality: 0.8 });
}

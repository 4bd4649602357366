/**
 * What the game uses of the platform's global object `wx`. Whoever calls more of it names that here, or beside his own
 * code by `declare module`.
 */
export interface MiniGameApi {
  /**
   * `platform` is a short name in small letters, such as "android"; `system` has name and version
   * in one text, such as "iOS 17.4".
   */
  getDeviceInfo(): { brand: string; model: string; platform: string; system: string };
  getWindowInfo(): WindowInfo;
  /** Of the platform's own button over the game, in the lengths of the screen. */
  getMenuButtonBoundingClientRect(): { left: number; bottom: number };
  onWindowResize(heard: () => void): void;
  /**
   * Here and in the other `off` calls, the listener must be the very function that was given to
   * `on`; a new arrow function of the same content takes nothing off. `KeyboardField` keeps its
   * listeners in fields for this.
   */
  offWindowResize(heard: () => void): void;
  onShow(heard: () => void): void;
  offShow(heard: () => void): void;
  onHide(heard: () => void): void;
  offHide(heard: () => void): void;
  exitMiniProgram(options: Ends): void;
  restartMiniProgram(options: Ends): void;
  triggerGC(): void;

  onTouchStart(heard: (change: TouchChange) => void): void;
  onTouchMove(heard: (change: TouchChange) => void): void;
  onTouchEnd(heard: (change: TouchChange) => void): void;
  onTouchCancel(heard: (change: TouchChange) => void): void;

  showKeyboard(options: KeyboardOptions & Ends): void;
  /**
   * Replaces the whole text in the keyboard's line.
   */
  updateKeyboard(options: { value: string } & Ends): void;
  /**
   * Fails when no keyboard is up, so a caller who can't know that passes a `fail` that does
   * nothing.
   */
  hideKeyboard(options: Ends): void;
  onKeyboardInput(heard: (text: KeyboardText) => void): void;
  offKeyboardInput(heard: (text: KeyboardText) => void): void;
  onKeyboardConfirm(heard: (text: KeyboardText) => void): void;
  offKeyboardConfirm(heard: (text: KeyboardText) => void): void;
  /** The keyboard is gone, for whatever reason. */
  onKeyboardComplete(heard: (text: KeyboardText) => void): void;
  offKeyboardComplete(heard: (text: KeyboardText) => void): void;

  /**
   * An unknown key gives an empty text, not null.
   */
  getStorageSync(key: string): string;
  setStorageSync(key: string, text: string): void;
  removeStorageSync(key: string): void;
  clearStorageSync(): void;
  /**
   * `encrypt` must be the same as when the text was stored, or it can't be read back.
   */
  getStorage(options: { key: string; encrypt: boolean } & Ends<{ data: string }>): void;
  setStorage(options: { key: string; data: string; encrypt: boolean } & Ends): void;
  removeStorage(options: { key: string } & Ends): void;

  vibrateLong(options: Ends): void;
  setClipboardData(options: { data: string } & Ends): void;
  showToast(options: { title: string; icon: "none" | "success"; duration: number }): void;
  chooseMedia(
    options: { count: number; mediaType: ["image"] } & Ends<{ tempFiles: { tempFilePath: string }[] }>,
  ): void;
  saveImageToPhotosAlbum(options: { filePath: string } & Ends): void;

  createImage(): MiniGameImage;
  /** The first is the one that shows. */
  createCanvas(): MiniGameCanvas;

  /** Older platforms have no sound of this kind. */
  createWebAudioContext?(): AudioContext;
  onAudioInterruptionEnd(heard: () => void): void;

  loadSubpackage(options: { name: string } & Ends): void;
  getFileSystemManager(): {
    readFile(options: { filePath: string } & Ends<{ data: ArrayBuffer }>): void;
  };

  getNetworkType(options: Ends<{ networkType: string }>): void;
  /**
   * Tells of changes only; for the state at the start ask `getNetworkType`.
   */
  onNetworkStatusChange(heard: (status: { isConnected: boolean; networkType: string }) => void): void;
  connectSocket(options: { url: string }): MiniGameSocket;
  /**
   * Any HTTP status ends in `success`, a 404 too, so callers must look at `statusCode`; `fail`
   * means that no reply came. After `abort` the call ends in `fail`.
   */
  request<Data>(options: RequestOptions & Ends<{ statusCode: number; data: Data }>): { abort(): void };
  uploadFile(
    options: { url: string; filePath: string; name: string } & Ends<{ statusCode: number; data: string }>,
  ): void;
  /** Random numbers come late. */
  getRandomValues(options: { length: number } & Ends<{ randomValues: ArrayBuffer }>): void;
}

/** Ends a call to the platform. */
export interface Ends<Result = unknown> {
  /**
   * A call ends in either `success` or `fail`, and `complete` follows in both cases.
   */
  success?(result: Result): void;
  fail?(error: unknown): void;
  complete?(): void;
}

/** Turns a call that ends by callbacks into a promise. */
export function done<Result>(
  call: (ends: { success(result: Result): void; fail(error: unknown): void }) => void,
) {
  // Rejects with whatever the platform hands to `fail`, which need not be an `Error`. `call` has
  // to pass both callbacks on, or the promise stays open for good.
  return new Promise<Result>((success, fail) => call({ success, fail }));
}

/** Lengths are those in which touches are told. */
export interface WindowInfo {
  windowWidth: number;
  windowHeight: number;
  screenWidth: number;
  screenHeight: number;
  /**
   * Pixels of the device for each unit of length: a window 390 wide with a ratio of 3 has 1170 of
   * them.
   */
  pixelRatio: number;
}

export interface TouchChange {
  /**
   * Holds only the touches that this event is about, not all fingers on the screen. A finger keeps
   * its `identifier` from start to end, which is how its events are matched.
   */
  changedTouches: readonly { identifier: number; clientX: number; clientY: number }[];
}

export interface KeyboardOptions {
  defaultValue: string;
  /**
   * Must be a real limit: `KeyboardField` puts 10,000 where the box has none.
   */
  maxLength: number;
  multiple: boolean;
  /**
   * When false, the keyboard closes as the player confirms.
   */
  confirmHold: boolean;
  confirmType: "done";
}

export interface KeyboardText {
  /**
   * All that is written so far, not just the last letters, so a listener replaces its text and
   * does not append.
   */
  value: string;
}

export interface ExportOptions {
  /**
   * Left out, `x` and `y` count as 0, the canvas's upper left corner.
   */
  x?: number;
  y?: number;
  width: number;
  height: number;
  destWidth: number;
  destHeight: number;
  fileType: "png" | "jpg";
  quality?: number;
}

export interface MiniGameImage {
  width: number;
  height: number;
  /**
   * Setting it starts the loading, so `onload` and `onerror` go first.
   */
  src: string;
  onload: ((event: unknown) => void) | null;
  onerror: ((event: unknown) => void) | null;
}

export interface MiniGameCanvas {
  /**
   * Setting width or height clears what is drawn.
   */
  width: number;
  height: number;
  getContext(kind: "2d"): { drawImage(image: MiniGameImage, ...fromAndTo: number[]): void };
  toTempFilePath(options: ExportOptions & Ends<{ tempFilePath: string }>): void;
}

interface MiniGameSocket {
  onOpen(heard: () => void): void;
  onMessage(heard: (message: { data: ArrayBuffer }) => void): void;
  onClose(heard: (end: { code: number }) => void): void;
  onError(heard: (error: unknown) => void): void;
  send(options: { data: ArrayBuffer }): void;
  close(options: object): void;
}

interface RequestOptions {
  url: string;
  method: "GET" | "POST";
  header?: Record<string, string>;
  data?: string | ArrayBuffer;
  /**
   * Decides what `data` of the reply is: a string for "text", an `ArrayBuffer` for "arraybuffer".
   */
  responseType: "text" | "arraybuffer";
  /** Texts are taken for JSON and parsed unless told otherwise. */
  dataType: "text";
}

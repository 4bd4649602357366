import type { Box, Size } from "../engine/space";
import type { Files } from "./Files";
import type { MiniGameApi } from "./minigame/MiniGameApi";

export type SystemName = "Android" | "iOS" | "HarmonyOS" | "Windows" | "macOS" | "Linux";

export interface System {
  /** Nothing when the device does not say. */
  readonly name: SystemName | undefined;
  readonly version: string;
  readonly isMobile: boolean;
}

/** Texts by key that survive a restart. Full or forbidden storage throws. */
export type TextStore = Pick<Storage, "getItem" | "setItem" | "removeItem" | "clear">;

/** Texts that must not lie about in the plain store. */
export interface SecretStore {
  get(key: string): Promise<string | undefined>;
  set(key: string, secret: string): Promise<void>;
  remove(key: string): Promise<void>;
}

export type Heard = (name: string, text: string) => void;

/** The native host. Names and texts cross the line, nothing else; an answer is heard under its call's name. */
export interface HostLine {
  listen(names: readonly string[], heard: Heard): void;
  call(name: string, text: string, isSync: boolean): void;
}

/** What a device does and tells. What it cannot do fails, what it does not know is empty. */
export interface Phone {
  readonly brand: string;
  terminalInfo(): Promise<string>;
  networkType(): Promise<string>;
  vibrate(): void;
  showToast(text: string): void;
  copyText(text: string): Promise<void>;
  /** The bytes of a picture that the player picks, or its path; nothing when he picks none. */
  pickPicture(action: number, crop: number): Promise<Uint8Array<ArrayBuffer> | string | undefined>;
  /** A picture of the game's canvas, `size` large; what comes back is its path. */
  captureScreen(area: Box, size?: Size): Promise<string>;
  saveToAlbum(path: string, doneText: string): Promise<void>;
  uploadFile(url: string, path: string, fieldName: string): Promise<[status: number, reply: string]>;
}

/** What becomes of a socket. */
export interface SocketEvents {
  opened(): void;
  received(bytes: Uint8Array): void;
  closed(reason: unknown): void;
  failed(reason: unknown): void;
}

/** A WebSocket for binary messages. Once it is closed from this side it tells nothing more. */
export interface Socket {
  send(bytes: Uint8Array<ArrayBuffer>): void;
  close(): void;
}

/** What a reply is read as. */
export interface ReplyData {
  text: string;
  bytes: ArrayBuffer;
}

export interface WebRequest {
  /** Sent with POST; without a body it is a GET. */
  body?: string | Uint8Array<ArrayBuffer> | FormData;
  headers?: Record<string, string>;
}

export interface WebReply<Data> {
  status: number;
  /** Comes with 200 only. */
  data?: Data;
}

export interface Network {
  readonly isOnline: boolean;
  watch(heard: (isOnline: boolean) => void): void;
  open(address: string, events: SocketEvents): Socket;
  /** The answer fails when none comes, and when it is stopped. */
  request<Kind extends keyof ReplyData>(
    url: string,
    kind: Kind,
    request?: WebRequest,
  ): { answer: Promise<WebReply<ReplyData[Kind]>>; stop(): void };
}

/** What differs between a browser, the native host and the mini game. */
export interface Platform {
  readonly kind: "browser" | "native" | "minigame";
  readonly system: System;
  readonly storage: TextStore;
  readonly secrets: SecretStore;
  /** On a native build the page's; the device is behind the host. */
  readonly phone: Phone;
  readonly network: Network;
  /** The server that the page of the game comes from, if any, and what the page's address asks for. */
  readonly address: { readonly origin: string; readonly query: string };
  /** Nobody can guess them. */
  randomBytes(count: number): Uint8Array;
  openUrl(url: string): void;
  /**
   * Keeps the phone's back gesture from leaving the game, until the returned function is called. Of all who do so, the
   * last who has an answer to it gives that.
   */
  holdBack(answer: () => boolean): () => void;
  /** Tells of a file of the game's code that this page can't have any more. A mini game has all of it. */
  watchCode?(lost: (file: string) => void): void;
  /** Only the mini game can be asked for it. */
  collectGarbage?(): void;
  /** The mini game's own, for what only the mini game does. */
  readonly miniGame?: MiniGameApi;
  /** Native builds only. */
  readonly host?: HostLine;
  readonly files?: Files;
  /** Checks a signature by ECDSA (P-256, SHA-256). The key is what a PEM file has between its first and last line. */
  isSigned?(content: ArrayBuffer, signature: ArrayBuffer, publicKey: string): Promise<boolean>;
}

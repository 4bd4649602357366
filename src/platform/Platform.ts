import type { Files } from "./Files";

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

/** What differs between a browser, the native host and the mini game. */
export interface Platform {
  readonly kind: "browser" | "native" | "minigame";
  readonly system: System;
  readonly storage: TextStore;
  readonly secrets: SecretStore;
  /** Native builds only. */
  readonly host?: HostLine;
  readonly files?: Files;
}

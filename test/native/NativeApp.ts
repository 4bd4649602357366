import type { IncomingMessage, ServerResponse } from "node:http";
import { extname } from "node:path";
import type { Page } from "playwright-core";
import type { DownloadEvents } from "../../src/platform";
import type { NativeHost } from "../../src/platform/native";
import { Host } from "../Host";
import type { Disk } from "./Disk";

type Event = readonly [name: string, text: string];

/** What the services behind the host do at a call, and the event by which the host tells of it. */
export type HostServices = Partial<Record<string, (text: string) => Event | Promise<Event>>>;

/** What the host itself says, under the name of the call. */
const DEVICE: Partial<Record<string, string>> = {
  agreePrivacyPolicy: "done",
  checkBootPermission: "true",
  getVersionCode: "7",
  getTerminalInfo: "Pixel 8",
  getNetWorkType: "wifi",
  getIDFA: "0F4C7A5E-0000-4000-8000-000000000001",
};

const TYPES: Partial<Record<string, string>> = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript",
  ".svg": "image/svg+xml",
  ".webp": "image/webp",
  ".mp3": "audio/mpeg",
};

/** An installed game on Android: its web view, and around it a host that has the files of a device. */
export class NativeApp extends Host {
  /** All that the game has called, by name, with its last text. */
  readonly calls = new Map<string, string>();
  private searchPaths: readonly string[] = [];

  constructor(
    private readonly disk: Disk,
    readonly services: HostServices = {},
  ) {
    super();
  }

  /** On a device on which it has just been installed. */
  async open(page: Page) {
    const { disk } = this;
    const download = (url: string, path: string) =>
      new Promise<number>((done, error) => {
        const success = () => disk.read(path).then(({ length }) => done(length));
        disk.download(url, path, { progress() {}, success, error });
      });
    await page.exposeFunction("callHost", (name: string, text: string) => this.answer(page, name, text));
    await page.exposeFunction("readFile", (path: string) => disk.read(path));
    await page.exposeFunction("writeFile", (path: string, bytes: Uint8Array) => disk.write(path, bytes));
    await page.exposeFunction("downloadFile", download);
    await page.addInitScript(installHost, disk.writablePath);
    await this.start(page);
  }

  /** Only from here on does the game look into the folders that it has named. */
  async start(page: Page) {
    this.searchPaths = this.disk.searchPaths;
    await page.goto(this.address);
  }

  private answer(page: Page, name: string, text: string) {
    this.calls.set(name, text);
    // The page that has called doesn't live to hear of it.
    if (name === "restartApp") this.start(page);
    return DEVICE[name] ? ([name, DEVICE[name]] as const) : this.services[name]?.(text);
  }

  protected async serve({ url = "" }: IncomingMessage, response: ServerResponse) {
    const [path = "", query = ""] = url.slice(1).split("?");
    if (path === "host") return response.end(JSON.stringify(this.ask(JSON.parse(decodeURIComponent(query)))));
    const name = path || "index.html";
    const folder = this.searchPaths.find((folder) => this.disk.exists(folder + name));
    if (folder === undefined) return response.writeHead(404).end();
    response.setHeader("content-type", TYPES[extname(name)] ?? "application/octet-stream");
    return response.end(await this.disk.read(folder + name));
  }

  /** What the game needs to know at once. */
  private ask([name, value]: [name: "exists" | "remove" | "searchPaths", value: string & string[]]) {
    const { disk } = this;
    if (name !== "searchPaths") return disk[name](value);
    if (value) disk.searchPaths = value;
    return disk.searchPaths;
  }
}

interface HostWindow {
  nativeHost: NativeHost;
  callHost(name: string, text: string): Promise<Event | undefined>;
  readFile(path: string): Promise<Uint8Array<ArrayBuffer>>;
  writeFile(path: string, bytes: Uint8Array): Promise<void>;
  downloadFile(url: string, path: string): Promise<number>;
}

/** Runs in the web view before the game does. */
function installHost(writablePath: string) {
  const host = globalThis as unknown as HostWindow;
  const heard: Partial<Record<string, (text: string) => void>> = {};
  const ask = (...call: unknown[]) => {
    const request = new XMLHttpRequest();
    request.open("GET", `/host?${encodeURIComponent(JSON.stringify(call))}`, false);
    request.send();
    return request.responseText && JSON.parse(request.responseText);
  };
  const download = (url: string, path: string, events: Required<DownloadEvents>) => {
    let isStopped = false;
    const unlessStopped = (tell: () => void) => isStopped || tell();
    host.downloadFile(url, path).then(
      (size) =>
        unlessStopped(() => {
          events.progress(size, size);
          events.success();
        }),
      (error) => unlessStopped(() => events.error(String(error))),
    );
    return {
      stop() {
        isStopped = true;
      },
    };
  };
  host.nativeHost = {
    system: { name: "Android", version: "14", isMobile: true },
    files: {
      writablePath,
      get searchPaths() {
        return ask("searchPaths");
      },
      set searchPaths(paths) {
        ask("searchPaths", paths);
      },
      exists: (path) => ask("exists", path),
      remove: (path) => ask("remove", path),
      read: (path) => host.readFile(path),
      write: (path, bytes) => host.writeFile(path, bytes),
      download,
    },
    async dispatchEvent(name, text) {
      const [event, answer] = (await host.callHost(name, text)) ?? [""];
      if (event) heard[event]?.(answer ?? "");
    },
    addEventListener(name, listener) {
      heard[name] = listener;
    },
  };
}

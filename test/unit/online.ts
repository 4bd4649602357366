import { vi } from "vitest";
import { WebSocket } from "ws";
import { test as base } from "../../server/testServer";
import { EventMgr } from "../../src/core/EventMgr";
import { kl } from "../../src/core/kl";
import { NetAddress } from "../../src/core/NetAddress";
import { LocalStorageMgr } from "../../src/core/storage/LocalStorageMgr";
import { StorageKeys } from "../../src/core/storage/StorageKeys";
import { removeLocalAccount } from "../../src/core/utils/account";
import { clock, stage } from "../../src/engine";
import { NetMgr } from "../../src/net/NetMgr";
import * as online from "../../src/onlineServices";
import { services } from "../../src/services";
import { provideScreens } from "./screens";

/** The player's line: how long a message takes on it, in either direction. Each test begins with a fast one. */
export const line = { ms: 0 };

/** Closed while it still connects, a browser's says nothing, and this one would throw. */
class PageSocket extends WebSocket {
  private readonly arrive = { up: inOrder(), down: inOrder() };

  constructor(address: string) {
    super(address);
    this.on("error", () => {});
  }

  override send(data: ArrayBuffer) {
    this.arrive.up(() => this.readyState === WebSocket.OPEN && super.send(data));
  }

  override emit(event: string, ...args: unknown[]): boolean {
    if (event !== "message") return super.emit(event, ...args);
    this.arrive.down(() => super.emit(event, ...args));
    return true;
  }
}

/** However much faster the line becomes, no message overtakes another. */
function inOrder() {
  let last = 0;
  let onTheirWay = 0;
  return (message: () => void) => {
    last = Math.max(last, clock.now + line.ms);
    if (last <= clock.now && onTheirWay === 0) return message();
    onTheirWay++;
    clock.after(last - clock.now, () => {
      onTheirWay--;
      message();
    });
  };
}

/**
 * Tests of the client and the server in one process, over a real socket. `test.extend("options", …)` says how the
 * server runs, and within a `describe` `test.override`: elsewhere that would change it for all files. The game's clock
 * runs only while a test waits with `until` or `pass`. `line.ms = 150` gives the player a slow line.
 */
export const test = base
  /** The app as it was just opened on a new device, before it connects. */
  .extend("net", async ({ server }, { onCleanup }) => {
    vi.stubGlobal("WebSocket", PageSocket);
    const { host } = new URL(server.address);
    vi.spyOn(NetAddress.instance, "serverAddress", "get").mockReturnValue(`ws://${host}`);
    for (const pages of ["vnWapAddress", "apiWapAddress", "srcAddress"] as const) {
      vi.spyOn(NetAddress.instance, pages, "get").mockReturnValue(`http://${host}`);
    }
    LocalStorageMgr.clear();
    removeLocalAccount();
    await newStart();
    onCleanup(() => {
      restNetwork();
      line.ms = 0;
    });
    return NetMgr.instance;
  })
  /** Another device of the same player. */
  .extend("otherDevice", ({ connect }) => async () => {
    const { userID, pwd } = kl.DATACENTER.USER_DATA;
    return Object.assign(await connect(), { userId: userID, password: pwd });
  });

/** Somebody who has agreed to the terms opens the app, perhaps again. */
export async function newStart() {
  stage.removeAllChildren();
  provideScreens();
  restNetwork();
  EventMgr.clearAll();
  kl.inited = false;
  kl.POPLAYER_MGR = undefined;
  kl.provide(services, async () => online);
  kl.init();
  await kl.getOnline();
  kl.NET.init();
  NetMgr.instance.hide = false;
  LocalStorageMgr.setItem(StorageKeys.Global.privacy_policy_agree, true);
}

function restNetwork() {
  const net = NetMgr.instance;
  net.stopNetWork();
  net.clearMessageQueue();
  Object.assign(net, { hide: true, channelId: 0 });
  for (const why of ["scene", "levelCard", "background"] as const) net.resume(why);
}

/** Lets the game and the network run until it is so. The game waits for its code, whose loading takes real time. */
export async function until<T>(holds: () => T): Promise<NonNullable<T>> {
  const end = performance.now() + 15_000;
  for (;;) {
    const result = holds();
    if (result) return result;
    if (performance.now() > end) throw new Error(`In vain: ${holds}`);
    clock.advance(0.033, 0.033);
    await vi.dynamicImportSettled();
  }
}

/** Connects and logs in. The scene that the player belongs in is named, not loaded. */
export async function logIn(): Promise<string> {
  const loadScene = vi.spyOn(kl, "loadScene").mockResolvedValue();
  const before = loadScene.mock.calls.length;
  NetMgr.instance.startNetWork();
  const [scene] = await until(() => loadScene.mock.calls[before]);
  return scene;
}

/** Lets the game run for so many seconds, and the network with it. */
export async function pass(seconds: number) {
  const end = clock.now + seconds * 1000;
  await until(() => clock.now >= end);
}

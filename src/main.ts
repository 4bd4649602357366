import "./platform/newerJavaScript";
import "./services";
import { kl } from "./core/kl";
import { LifeCycleMgr } from "./core/launch/LifeCycleMgr";
import { renewForCode } from "./core/launch/newPage";
import { patiently, RETRY_MS } from "./core/patiently";
import { LocalStorageMgr } from "./core/storage/LocalStorageMgr";
import { ProtectedStorageMgr } from "./core/storage/ProtectedStorageMgr";
import { StorageKeys } from "./core/storage/StorageKeys";
import { clock, game, holdPictures, scenes } from "./engine";
import { NetMgr } from "./net/NetMgr";
import { platform } from "./platform";
import { keepSplash } from "./start/keepSplash";

start();

/** Nothing waits that could be on its way: the pictures come while the canvas is made. */
async function start() {
  // Every screen is drawn from it, so that it stays for good.
  const kit = patiently("kit", () => holdPictures(["kit"]));
  ProtectedStorageMgr.load();
  const canvas = game.start();
  new LifeCycleMgr().start();
  renewForCode();
  const isKnown = LocalStorageMgr.getBoolean(StorageKeys.Global.privacy_policy_agree);
  if (isKnown) greetServer();
  scenes.preload("FirstScene");
  await kit;
  while (!(await scenes.load("FirstScene"))) await clock.wait(RETRY_MS);
  await canvas;
  if (isKnown && platform.kind === "browser") keepSplash();
  else game.unveil();
}

/** What the server says waits for the logo scene. Other platforms may still have to ask the player something. */
async function greetServer() {
  kl.NET.pauseMsgConsume();
  await kl.getOnline();
  if (platform.kind === "browser") NetMgr.instance.startNetWork();
}

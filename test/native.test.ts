/*
 * Plays the native build in a browser, with a game server, a site of releases and an app that acts
 * as the Android host. The fixtures rest on each other: releases and site last for the whole file,
 * so the game is built once, while app, server and page are made for one test. The tests change
 * accounts, answers of the site or the published version directly, then look at the screen and at
 * the calls that the host got.
 */
import { cpSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { describe, expect } from "vitest";
import { newcomer } from "../server/login/newcomer";
import { payAt } from "../server/shop/payAt.fixture";
import { type ServerOptions, startServer } from "../server/start";
import type { AdverRequest, ChargeRequest } from "../src/core/phone/SdkConstants";
import { GAME_VERSION } from "../src/core/version";
import { SCREEN } from "./app";
import { newPage, openBrowser } from "./browser";
import { buildNative } from "./build";
import { see, tap } from "./eyes/hand";
import { test as base, emptyFolder } from "./folder";
import { Disk } from "./native/Disk";
import { NativeApp } from "./native/NativeApp";
import { ReleaseSite } from "./native/ReleaseSite";
import { enterHall, PLAYER } from "./seat";

const NEXT_VERSION = "99.0";
/** Where the build looks for the game's server. */
const SERVER = "game.test";

/** There is a newer app, which nobody needs. */
const options: ServerOptions = { apps: { newest: NEXT_VERSION } };

const test = base
  .extend("releases", { scope: "file" }, emptyFolder)
  .extend("site", { scope: "file" }, async ({ releases }, { onCleanup }) => {
    const site = new ReleaseSite(releases);
    await site.listen();
    onCleanup(() => site.close());
    // The addresses are fixed at build time, before a server has its port, so they name a host
    // that the browser maps to that port later. The key has to be this site's, as each site makes
    // its own pair.
    await buildNative(join(releases, GAME_VERSION), {
      VITE_TEST_GAME_SERVER: `ws://${SERVER}`,
      VITE_TEST_WEB_SERVER: `http://${SERVER}`,
      VITE_TEST_API_SERVER: `http://${SERVER}`,
      VITE_TEST_RESOURCE_SERVER: `http://${SERVER}`,
      VITE_UPDATE_KEY: site.publicKey,
    });
    return site;
  })
  .extend("app", async ({ folder, releases, site }, { onCleanup }) => {
    // The site outlives a test, so its version.manifest may still name what the test before has
    // published. This also comes before the copy, so that the installed game has its manifests.
    site.publish(GAME_VERSION, `${site.address}/`);
    const device = join(folder, "device");
    cpSync(join(releases, GAME_VERSION), join(device, "app"), { recursive: true });
    const app = new NativeApp(new Disk(device));
    await app.listen();
    onCleanup(() => app.close());
    return app;
  })
  .extend("options", options)
  .extend("server", async ({ options, app }, { onCleanup }) => {
    // The page comes from the app's address and not from the server's, so the server has to know
    // that origin.
    const server = await startServer({ testMode: true, ...options, origins: [app.address] });
    onCleanup(server.close);
    return server;
  })
  /** A player of the host's opens the game for the first time. */
  .extend("page", async ({ app, server }, { onCleanup }) => {
    const { port } = new URL(server.address);
    const browser = await openBrowser(`--host-resolver-rules=MAP ${SERVER} 127.0.0.1:${port}`);
    const { page, complaints } = await newPage(browser, { viewport: SCREEN });
    onCleanup(async () => {
      await browser.close();
      expect(complaints).toEqual([]);
    });
    const { accounts, address } = server;
    const { account, password: pwd } = accounts.register(newcomer("江淮小王子", 1, Date.now(), Math.random));
    const tell = (event: string, record: object) => [event, JSON.stringify(record)] as const;
    // Has to be in place before the page opens, as the game may call login as soon as it runs.
    Object.assign(app.services, {
      login: () => tell("LoginCallback", { ret: 1, account: String(account.id), pwd }),
      async charge(text: string) {
        const order: ChargeRequest = JSON.parse(text);
        const isPaid = (await payAt(address, order)) === "1";
        return tell("ChargeCallback", { ret: isPaid ? 1 : 2, orderId: order.orderId });
      },
      showNativeAd(text: string) {
        const { showType, sdkType }: AdverRequest = JSON.parse(text);
        return tell("AdCallback", { ret: 1, showType, sdkType });
      },
    });
    await app.open(page);
    return page;
  });

test("a player logs in by the host, and pays and watches a video there", async ({ page, server, app }) => {
  const account = server.accounts.get(PLAYER)!;
  await enterHall(page);
  await tap(page, "CommonDialogUpdate/btn_left");
  // A plain number, so it keeps the amount from before the purchase while the account goes on
  // changing.
  const { diamonds } = account;
  await tap(page, "btn_store");
  await tap(page, "Store/tabs/tab#2");
  await tap(page, "btn_use_rmb#2");
  await tap(page, "AwardResult/btn_ok");
  await tap(page, "VipGradeUp/btn_close");
  expect(account.diamonds).toBeGreaterThan(diamonds);

  // Set on the server's account itself; the page is then loaded anew, so the game starts from 10.
  account.gold = 10;
  await app.start(page);
  await tap(page, "icon_1/hall_icon");
  await tap(page, "gamezone_icon#1");
  await tap(page, "btn_broken_double2");
  await see(page, "btn_play_game");
  expect(account.gold).toBeGreaterThan(10);
});

/** The same game, but for what it says of itself. */
function makeNext(releases: string) {
  const folder = join(releases, NEXT_VERSION);
  cpSync(join(releases, GAME_VERSION), folder, { recursive: true });
  const change = (file: string, from: string, to: string) => {
    const path = join(folder, file);
    writeFileSync(path, readFileSync(path, "utf8").replaceAll(from, to));
  };
  change("index.html", "<title>", `<title>${NEXT_VERSION} `);
  change("assets/index.js", GAME_VERSION, NEXT_VERSION);
}

test("a new version takes the old one's place, though the player doesn't wait for it at first", async ({
  page,
  releases,
  site,
  app,
}) => {
  await enterHall(page);
  // The folder has to be there before publish, which writes the manifests into it.
  makeNext(releases);
  site.publish(NEXT_VERSION, `${site.address}/`);
  // With 0 the site holds the request open without an answer, so this file doesn't arrive until
  // the answers are cleared and a new start asks again.
  site.answers[`/${NEXT_VERSION}/index.html`] = 0;
  await app.start(page);
  await see(page, "hotUpdateBar");
  site.answers = {};
  await app.start(page);
  await see(page, "btn_quickstart/room_name");
  expect(await page.title()).toContain(NEXT_VERSION);
  expect(app.calls.get("initBaseInfo")).toContain(NEXT_VERSION);
});

describe("an app that is too old", () => {
  // The server is started with this same object, as the spread there copies the outer level alone.
  // So the test can still fill in the address when the site has one.
  const apps = { oldest: NEXT_VERSION, address: "" };
  test.override({ options: { apps } });

  test("is replaced, though the network is lost for a while", async ({ page, app, server, site }) => {
    apps.address = `${site.address}/game.apk`;
    await tap(page, "YybPravicy/btn_right");
    await see(page, "CommonDialogUpdate");
    server.sockets.drop({ stayDown: true });
    await tap(page, "CommonDialogUpdate/btn_left");
    await expect.poll(() => app.calls.has("exitApp")).toBe(true);
    // The site has nothing under /game.apk yet, so asking for it gives a 404.
    await tap(page, "CommonDialogUpdate/btn_right");
    await see(page, "CommonDialogUpdate/btn_close");
    site.answers["/game.apk"] = "a newer app";
    // Taps again at each poll, until the host has been asked to install the file.
    const isInstalled = async () => {
      await tap(page, "CommonDialogUpdate/btn_right");
      return app.calls.has("installApk");
    };
    await expect.poll(isInstalled).toBe(true);
  });
});

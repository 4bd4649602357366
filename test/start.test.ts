/*
 * Checks how a player gets into the hall: for the first time, after a lost connection, after
 * leaving the game, with the server down, and with a broken script. Progress is read from the
 * page's console, where `told` waits for a matching line and returns the newest one. Ids from
 * those lines are then looked up on the server.
 */
import type { Page } from "playwright-core";
import { expect, vi } from "vitest";
import { test } from "./app";
import { isShown, tap } from "./eyes/hand";

const PATIENCE_MS = 20_000;

/** The screen is one canvas: what happens on it is known from what the page has logged since it was opened. */
async function linesWith(page: Page, words: RegExp): Promise<string[]> {
  const messages = await page.consoleMessages();
  return messages.map((message) => message.text()).filter((line) => words.test(line));
}

async function told(page: Page, words: RegExp): Promise<string> {
  // The whole log is searched, so a line that came before the call counts as well.
  const isTold = async () => (await linesWith(page, words)).length > 0;
  await vi.waitUntil(isTold, { timeout: PATIENCE_MS, interval: 50 });
  return (await linesWith(page, words)).at(-1)!;
}

const IN_HALL = /scene LogoScene -> HallScene/;
const LOGIN = /onLoginRsp (\d+)/;
/**
 * "onLoginRsp 42" gives 42, and a line without a number gives NaN, which equals no player's id.
 */
const idIn = (line: string) => Number(LOGIN.exec(line)?.[1]);

test("a new player comes to the hall and is known from then on", async ({ page, server }) => {
  expect(await page.title()).toBe("掼蛋");
  await tap(page, "YybPravicy/btn_right");
  await told(page, IN_HALL);
  const id = idIn(await told(page, LOGIN));
  const channel = server.players.get(id)?.channel;
  expect(channel).toBeDefined();

  // The server stays out of reach until `bringUp`, so the client has to try again in the meantime.
  server.sockets.drop({ stayDown: true });
  await told(page, /start reconnect cnt=1/);
  server.sockets.bringUp();
  await told(page, /handshake resumes=true sucess=true/);
  // The same channel object, not just an equal one: the session was resumed and no new one begun.
  expect(server.players.get(id)?.channel).toBe(channel);

  await page.reload();
  await told(page, IN_HALL);
  expect(idIn(await told(page, LOGIN))).toBe(id);
});

test("a player who has left the game in his browser finds the way back", async ({ page }) => {
  await tap(page, "YybPravicy/btn_right");
  await tap(page, "btn_setting");
  await tap(page, "btn_exit_game");
  await tap(page, "dialog_exit_app_name/btn_right");
  await page.getByText("点此重新进入").click();
  await told(page, IN_HALL);
});

test("a known player sees the title until there is the hall, or something to tell him", async ({
  page,
  server,
}) => {
  await tap(page, "YybPravicy/btn_right");
  await told(page, IN_HALL);
  const splash = page.locator("#splash");
  /** Either sign may be the first. */
  const isToldToWait = async () =>
    (await isShown(page, "LoadingLayer")) || (await isShown(page, "FlashLoading"));

  await page.reload();
  await splash.waitFor({ state: "detached" });
  // On a slow machine he is told to wait before.
  expect((await isToldToWait()) || (await isShown(page, "HallScene"))).toBe(true);

  server.sockets.drop({ stayDown: true });
  await page.reload();
  await splash.waitFor({ state: "detached" });
  // With the server down he can't reach the hall, so here only a sign to wait will do.
  expect(await isToldToWait()).toBe(true);
  server.sockets.bringUp();
  await told(page, IN_HALL);
});

test("a player whose page has lost its script on the way is offered to load it again", async ({ page }) => {
  // The script arrives empty, and just once, so that the reload by the link gets the real one.
  await page.route("**/assets/index-*.js", (route) => route.fulfill({ contentType: "text/javascript" }), {
    times: 1,
  });
  await page.reload();
  const link = page.getByText("点此重新加载");
  expect(await link.isVisible()).toBe(false);
  // The link stays hidden until its animation ends. Finishing that at once saves the wait.
  await link.evaluate((link) => link.getAnimations()[0]!.finish());
  await link.click();
  await tap(page, "YybPravicy/btn_right");
  await told(page, IN_HALL);
});

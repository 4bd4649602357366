import type { Page } from "playwright-core";
import { afterAll, expect } from "vitest";
import { startWechatService } from "../server/login/wechatService.fixture";
import { test as app, openGame } from "./app";
import { see, tap } from "./eyes/hand";
import { findTable, PLAYER, playOn } from "./seat";

const WHOLE_HAND = 27;

const wechat = await startWechatService();
afterAll(wechat.close);

const test = app
  .extend("options", { hurries: true, asksIdentity: true, wechat })
  .extend("page", ({ browser, server }, { onCleanup }) =>
    openGame(browser, `${server.address}test/minigame/host.html`, onCleanup),
  );

/** By the phone's keyboard, once it is there. */
async function write(page: Page, path: string, text: string) {
  await tap(page, path);
  await page.locator("input").waitFor();
  await page.keyboard.type(text);
  await page.keyboard.press("Enter");
}

test("a player of the mini game logs in, writes who he is, and plays", async ({ page, server }) => {
  await tap(page, "RealNameNotify/btn_confirm");
  await write(page, "nd_username/edit", "王小明");
  await write(page, "nd_code/edit", "11010119900307803x");
  await tap(page, "RealNameAuthReq/btn_confirm");
  await see(page, "btn_quickstart/room_name");
  expect(server.accounts.get(PLAYER)?.nickname).toBe("小王子");
  await tap(page, "btn_quickstart");
  await playOn(page, server, await findTable(server), (cardsLeft) => cardsLeft === WHOLE_HAND);
});

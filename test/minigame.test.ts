/*
 * Runs the built mini game in a page that stands in for the platform, with a login service of its
 * own. Opening a page includes the first tap on the host's button, so the tests begin with a
 * player who is let in. One test brings a friend into a room by a shared link, the other passes
 * the identity check and plays.
 */
import type { Page } from "playwright-core";
import { afterAll, expect } from "vitest";
import { startWechatService } from "../server/login/wechatService.fixture";
import { test as app, openGame } from "./app";
import { see, tap } from "./eyes/hand";
import { findTable, PLAYER, playOn } from "./seat";

const HOST = "test/minigame/host.html";
const WHOLE_HAND = 27;

/**
 * Started before the fixtures are defined, since their options take the running service; closed
 * once after all tests.
 */
const wechat = await startWechatService();
afterAll(wechat.close);

const test = app
  .extend("options", { hurries: true, wechat })
  .extend("page", ({ browser, server }, { onCleanup }) =>
    enter(browser, `${server.address}${HOST}`, onCleanup),
  );

/** What lies under the button that the platform has over the game. */
const taken = (page: Page) => page.evaluate(() => window.eyes.taken());

/** A new player lets the game know what he is called. */
async function enter(...opening: Parameters<typeof openGame>) {
  const page = await openGame(...opening);
  await page.locator("button").click();
  return page;
}

test("friends come to a room by its link", async ({ page, server, browser, onTestFinished }) => {
  await see(page, "icon_6/hall_icon");
  expect(await taken(page)).toEqual([]);
  await tap(page, "icon_6/hall_icon");
  await tap(page, "btn_create");
  // Listens before the tap, as a message that comes sooner would be missed.
  const share = page.waitForEvent("console", (message) => message.text().startsWith("shared: "));
  await tap(page, "btn_invite");
  // "shared: a=1" splits into "" and "a=1"; the second part is the link's query.
  const [, link] = (await share).text().split("shared: ");
  // The friend needs a name of his own, or the server would take him for the first player.
  const address = `${server.address}${HOST}?player=bob&${link}`;
  const friend = await enter(browser, address, onTestFinished);
  await see(friend, "InviteUI");
  const room = server.rooms.of(server.players.get(PLAYER)!)?.room;
  expect(room?.guests).toHaveLength(2);
  expect(await taken(friend)).toEqual([]);
});

/** By the phone's keyboard, once it is there. */
async function write(page: Page, path: string, text: string) {
  await tap(page, path);
  // The input appears in answer to the tap; keys typed before that would be lost.
  await page.locator("input").waitFor();
  await page.keyboard.type(text);
  await page.keyboard.press("Enter");
}

const strict = test.extend("options", { hurries: true, asksIdentity: true, wechat });

strict("a player of the mini game logs in, writes who he is, and plays", async ({ page, server }) => {
  await tap(page, "RealNameNotify/btn_confirm");
  await write(page, "nd_username/edit", "王小明");
  await write(page, "nd_code/edit", "11010119900307803x");
  await tap(page, "RealNameAuthReq/btn_confirm");
  await see(page, "btn_quickstart/room_name");
  expect(server.accounts.get(PLAYER)?.nickname).toBe("小王子");
  await tap(page, "btn_quickstart");
  await playOn(page, server, await findTable(server), (cardsLeft) => cardsLeft === WHOLE_HAND);
  // Checked at the table as well, since its buttons lie elsewhere than those of the hall.
  expect(await taken(page)).toEqual([]);
});

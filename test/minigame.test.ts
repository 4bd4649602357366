import { afterAll, expect } from "vitest";
import { startWechatService } from "../server/login/wechatService.fixture";
import { test as app, openGame } from "./app";
import { see, tap } from "./eyes/hand";
import { findTable, PLAYER, playOn } from "./seat";

const WHOLE_HAND = 27;

const wechat = await startWechatService();
afterAll(wechat.close);

const test = app
  .extend("options", { hurries: true, wechat })
  .extend("page", ({ browser, server }, { onCleanup }) =>
    openGame(browser, `${server.address}test/minigame/host.html`, onCleanup),
  );

test("a player of the mini game logs in, comes to the hall and plays", async ({ page, server }) => {
  await see(page, "btn_quickstart/room_name");
  expect(server.accounts.get(PLAYER)?.nickname).toBe("小王子");
  await tap(page, "btn_quickstart");
  await playOn(page, server, await findTable(server), (cardsLeft) => cardsLeft === WHOLE_HAND);
});

/*
 * Follows a player through his first minutes and his return: welcome, first gold, posters, and a
 * new name and picture. The tests tap through the dialogs in the order in which they open, since
 * each has to be dealt with before the next can be reached. Time passes only by skipping the
 * server's clock, usually before a reload, so that the page finds the new day when it loads.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import type { Clock } from "../server/Clock";
import { DAY_MS, isIn } from "../server/days";
import { START } from "../server/login/content";
import { seasonGifts } from "../server/shop/occasions/content";
import { test as app } from "./app";
import { see, seeOff, tap } from "./eyes/hand";
import { enterHall, findTable, PLAYER, takeGift } from "./seat";

const A_REVIEW_MS = 60_000;

/**
 * The last test uses app itself, as it needs no greetings.
 */
const test = app.extend("options", { greets: true });

test("a new player is welcomed with his first gold, and led to his first deal", async ({ page, server }) => {
  await enterHall(page);
  await tap(page, "AboutDialog/btn_close");
  await see(page, "NewUserRegisterAward/btn_toplay");
  await findTable(server);
  expect(server.accounts.get(PLAYER)!.gold).toBeLessThanOrEqual(START.gold);
});

/** What a counter shows from now on, each amount as it comes. */
async function follow(page: Page, path: string) {
  // The caller gets this list at once, and it goes on growing while the page lives.
  const amounts: string[] = [];
  await page.exposeFunction("note", (amount: string) => amounts.push(amount));
  // Runs inside the page, where nothing from this module exists; so it gets the path as an
  // argument and finds note on the window.
  const watch = (path: string) => {
    let shown = "";
    const look = () => {
      // While the counter is missing or empty the last amount stands, so a gap is not taken for a
      // change.
      const now = window.eyes?.textOf(path) || shown;
      if (now !== shown) Reflect.get(window, "note")(now);
      shown = now;
      requestAnimationFrame(look);
    };
    look();
  };
  // This serves each later load, the next line the page already open. After a reload, shown is
  // empty again, so the same amount is noted once more.
  await page.addInitScript(watch, path);
  await page.evaluate(watch, path);
  return amounts;
}

/**
 * parseFloat stops at the sign for ten thousand: "2万" gives 2 × 10,000 = 20,000, and "0" stays 0.
 */
const goldIn = (amount: string) => parseFloat(amount) * (amount.endsWith("万") ? 10_000 : 1);

test("a new player's first gold comes with his gift and not before, though he loads the page anew", async ({
  page,
}) => {
  const amounts = await follow(page, "hall_top_menu/bank/btn_gold/txt");
  await enterHall(page);
  await see(page, "AboutDialog");
  expect(amounts).toEqual(["0"]);
  await page.reload();
  await tap(page, "AboutDialog/btn_close");
  await see(page, "NewUserRegisterAward/btn_toplay");
  // One "0" for each load: the gold has not shown before the gift, even after the reload.
  expect(amounts).toEqual(["0", "0"]);
  await tap(page, "NewUserRegisterAward/btn_close");
  await expect.poll(() => amounts.at(-1), { timeout: 40_000 }).toBe("2万");
  const values = amounts.map(goldIn);
  // Equal to its own sorted copy, the list has never gone down on the way to the full amount.
  expect(values).toEqual(values.toSorted((a, b) => a - b));
});

/** In a season its own poster takes the place of the usual one. */
function leaveSeasons(clock: Clock) {
  const last = () => seasonGifts.find((season) => isIn(season, clock.now()));
  // The season is looked up anew after each day. The limit of 366 ends the loop even if one season
  // followed another all year.
  for (let day = 0; day < 366 && last(); day++) clock.skip(DAY_MS);
}

test("who comes back is greeted, and led where the posters promise", async ({ page, server }) => {
  await enterHall(page);
  await takeGift(page);
  Object.assign(server.accounts.get(PLAYER)!, { registered: 0 });
  server.clock.skip(DAY_MS);
  await page.reload();
  await tap(page, "PopUpPic/btn_close");
  await tap(page, "VersionUpdate/btn_ok");
  await tap(page, "FirstRechargeBigGiftPackage/btn_close");
  await tap(page, "CtrlPointImgDialog/picture");
  await see(page, "InviteCreateRoom");

  server.clock.skip(DAY_MS);
  leaveSeasons(server.clock);
  await page.reload();
  await tap(page, "PopUpPic/picture");
  await see(page, "GameZoneList");
});

app("a player's new name and picture show once they are looked at", async ({ page, server }) => {
  await enterHall(page);
  await tap(page, "nd_userinfo/head_icon");
  await tap(page, "btn_editname");
  // Selects the old name, so that typing replaces it.
  await page.keyboard.press("ControlOrMeta+A");
  await page.keyboard.type("淮安老李");
  await page.keyboard.press("Enter");
  await tap(page, "CommonDialog1/btn_right");
  await see(page, "Personal/nickname/flag_checking");

  const picture = { name: "me.png", mimeType: "image/png", buffer: await page.screenshot() };
  // Waiting begins before the tap, as the event could otherwise pass unheard.
  const [chooser] = await Promise.all([page.waitForEvent("filechooser"), tap(page, "btn_change_head")]);
  await chooser.setFiles(picture);
  await see(page, "Personal/head_icon/flag_checking");

  // Until a minute has passed on the server's clock, name and picture are marked as being checked;
  // the account is compared only after the mark has gone.
  server.clock.skip(A_REVIEW_MS);
  await seeOff(page, "Personal/head_icon/flag_checking");
  await see(page, "btn_editname");
  expect(server.accounts.get(PLAYER)).toMatchObject({ nickname: "淮安老李", icon: 101 });
});

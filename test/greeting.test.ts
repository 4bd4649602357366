import { expect } from "vitest";
import type { Clock } from "../server/Clock";
import { DAY_MS, isIn } from "../server/days";
import { START } from "../server/login/content";
import { seasonGifts } from "../server/shop/occasions/content";
import { test as app } from "./app";
import { see, seeOff, tap } from "./eyes/hand";
import { enterHall, findTable, PLAYER } from "./seat";

const A_REVIEW_MS = 60_000;

const test = app.extend("options", { greets: true });

test("a new player is welcomed with his first gold, and led to his first deal", async ({ page, server }) => {
  await enterHall(page);
  await tap(page, "AboutDialog/btn_close");
  await see(page, "NewUserRegisterAward/btn_toplay");
  await findTable(server);
  expect(server.accounts.get(PLAYER)!.gold).toBeLessThanOrEqual(START.gold);
});

/** In a season its own poster takes the place of the usual one. */
function leaveSeasons(clock: Clock) {
  const last = () => seasonGifts.find((season) => isIn(season, clock.now()));
  for (let day = 0; day < 366 && last(); day++) clock.skip(DAY_MS);
}

test("who comes back is greeted, and led where the posters promise", async ({ page, server }) => {
  await enterHall(page);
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
  await page.keyboard.press("ControlOrMeta+A");
  await page.keyboard.type("淮安老李");
  await page.keyboard.press("Enter");
  await tap(page, "CommonDialog1/btn_right");
  await see(page, "Personal/nickname/flag_checking");

  const picture = { name: "me.png", mimeType: "image/png", buffer: await page.screenshot() };
  const [chooser] = await Promise.all([page.waitForEvent("filechooser"), tap(page, "btn_change_head")]);
  await chooser.setFiles(picture);
  await see(page, "Personal/head_icon/flag_checking");

  server.clock.skip(A_REVIEW_MS);
  await seeOff(page, "Personal/head_icon/flag_checking");
  await see(page, "btn_editname");
  expect(server.accounts.get(PLAYER)).toMatchObject({ nickname: "淮安老李", icon: 101 });
});

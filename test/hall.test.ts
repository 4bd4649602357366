/*
 * Checks the ways out of the hall: back gestures that close its pages, and the choice of a table
 * by quick start or by zone. The page is only tapped, while the table is looked up on the server,
 * whose terms tell in which zone the player has landed. The last three tests differ in the gold he
 * brings and in the dialogs this leads to.
 */
import { describe, expect } from "vitest";
import type { Table } from "../server/table/Table";
import { test as app } from "./app";
import { isShown, see, seeOff, tap } from "./eyes/hand";
import { enterHall, findTable, openZones, quickStart } from "./seat";

const A_WHOLE_DEAL_MS = 3_600_000;

const test = app.extend("options", { hurries: true });

/**
 * Gives undefined for a table whose terms name no zone, so a comparison with a name then fails.
 */
const zoneOf = (table: Table) => table.house.terms(table).gameZoneInfo?.name;

test("the phone's back gesture closes one page after the other", async ({ page }) => {
  await enterHall(page);
  await tap(page, "nd_userinfo/head_icon");
  await tap(page, "btn_replay");
  await see(page, "PlayLogs/btn_close");
  await page.goBack();
  await seeOff(page, "PlayLogs");
  // The first gesture may close only the upper page; the one below has to be there still for the
  // second.
  expect(await isShown(page, "Personal")).toBe(true);
  await page.goBack();
  await seeOff(page, "Personal");
  await tap(page, "btn_setting");
  await see(page, "Setting");
});

describe("a player comes from the hall to a table", () => {
  test("by a quick start, and the next time by a zone", async ({ page, server }) => {
    const table = await quickStart(page, server);
    expect(zoneOf(table)).toBe("新手房");

    await page.goBack();
    await tap(page, "btnMenu");
    await tap(page, "btn_exit");
    await see(page, "GameZoneList");

    // An hour is enough for the deal he has left to end, so that he is not still bound to it. The
    // higher playId then proves that the table is a new one.
    server.clock.skip(A_WHOLE_DEAL_MS);
    await page.reload();
    await tap(page, "icon_1/hall_icon");
    await tap(page, "gamezone_icon#1");
    expect((await findTable(server)).playId).toBeGreaterThan(table.playId);
  });

  test("of a higher zone when he has too much gold for this one", async ({ page, server }) => {
    await openZones(page, server, 400_000);
    await tap(page, "gamezone_icon#1");
    expect(zoneOf(await findTable(server))).toBe("中级房");
  });

  test("of a lower zone when he has too little", async ({ page, server }) => {
    await openZones(page, server, 60_000);
    // 60,000 is too little for this zone. He closes the offer that comes up, and the left button
    // of the next dialog takes him to a lower zone.
    await tap(page, "gamezone_icon#4");
    await tap(page, "GoldNotEnough/btn_close");
    await tap(page, "CommonDialog1/btn_left");
    expect(zoneOf(await findTable(server))).toBe("初级房");
  });

  test("with the help of the day when he has none", async ({ page, server }) => {
    await openZones(page, server, 10);
    await tap(page, "gamezone_icon#1");
    await tap(page, "btn_take_and_play_game");
    expect(zoneOf(await findTable(server))).toBe("新手房");
  });
});

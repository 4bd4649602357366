import { describe, expect } from "vitest";
import { AGREE, test as app, CONSENT, DEAL, HALL, PLAYER, type Point, QUICK_START } from "./fingers";

const A_WHOLE_DEAL = 3_600_000;

const CLASSIC: Point = [638, 400];
const MENU: Point = [78, 56];
const EXIT: Point = [148, 304];
const LOWEST: Point = [440, 350];
const HIGHEST: Point = [1400, 350];
const ONLY_BUTTON: Point = [812, 520];
const PLAY_AT_ONCE: Point = [812, 605];

const ZONES = "GameZoneList onLoad";

const test = app
  /** The player has come back with so much gold and opened the zones. */
  .extend("openZones", ({ page, server, tapOn, until }) => async (gold: number) => {
    await tapOn(CONSENT, AGREE);
    await until(HALL);
    server.accounts.get(PLAYER)!.gold = gold;
    await page.reload();
    await tapOn(HALL, CLASSIC);
  });

describe("a player comes from the hall to a table", () => {
  test("by a quick start, and the next time by a zone", async ({
    page,
    server,
    tap,
    tapOn,
    until,
    findTable,
  }) => {
    await tapOn(CONSENT, AGREE);
    await tapOn(HALL, QUICK_START);
    const { playId, zone } = await findTable();
    expect(zone.name).toBe("新手房");

    await page.goBack();
    await tapOn(DEAL, MENU);
    await page.waitForTimeout(500);
    await tap(EXIT);
    await until(ZONES);

    server.clock.skip(A_WHOLE_DEAL);
    await page.reload();
    await tapOn(HALL, CLASSIC);
    await tapOn(ZONES, LOWEST);
    expect((await findTable()).playId).toBeGreaterThan(playId);
  });

  test("of a higher zone when he has too much gold for this one", async ({ openZones, tapOn, findTable }) => {
    await openZones(400_000);
    await tapOn(ZONES, LOWEST);
    expect((await findTable()).zone.name).toBe("中级房");
  });

  test("of a lower zone when he has too little", async ({ openZones, tapOn, findTable }) => {
    await openZones(60_000);
    await tapOn(ZONES, HIGHEST);
    await tapOn("CommonDialog1 onLoad", ONLY_BUTTON);
    expect((await findTable()).zone.name).toBe("初级房");
  });

  test("with the help of the day when he has none", async ({ openZones, tapOn, findTable }) => {
    await openZones(10);
    await tapOn(ZONES, LOWEST);
    await tapOn("AwardResult onLoad", PLAY_AT_ONCE);
    expect((await findTable()).zone.name).toBe("新手房");
  });
});

import { describe, expect } from "vitest";
import type { Table } from "../server/table/Table";
import { test as app } from "./app";

/** The number of a server's first player. */
const PLAYER = 20_860_001;
const A_WHOLE_DEAL = 3_600_000;
const SLOW = { timeout: 20_000 };

/** Without a graphics card a small screen is drawn much sooner. */
const FINENESS = 2;

type Point = readonly [x: number, y: number];

const AGREE: Point = [980, 590];
const QUICK_START: Point = [1420, 680];
const CLASSIC: Point = [638, 400];
const MENU: Point = [78, 56];
const EXIT: Point = [148, 304];
const LOWEST: Point = [440, 350];
const HIGHEST: Point = [1400, 350];
const ONLY_BUTTON: Point = [812, 520];
const PLAY_AT_ONCE: Point = [812, 605];

/** By these lines of its log the game tells that a screen is there. */
const CONSENT = "YybPravicy onLoad";
const LOGGED_IN = "saveLocalAccount";
const HALL = "Hall/hallicon/";
const ZONES = "GameZoneList onLoad";
const DEAL = "now onGameStart";

const test = app
  .extend("options", { hurries: true })
  .extend("log", async ({ page }) => {
    const lines: string[] = [];
    page.on("console", (message) => lines.push(message.text()));
    await page.setViewportSize({ width: 1624 / FINENESS, height: 750 / FINENESS });
    return lines;
  })
  .extend("until", ({ log }) => async (told: string) => {
    await expect.poll(() => log.some((line) => line.includes(told)), SLOW).toBe(true);
    log.length = 0;
  })
  .extend(
    "tap",
    ({ page }) =>
      ([x, y]: Point) =>
        page.mouse.click(x / FINENESS, y / FINENESS),
  )
  /** Taps a screen that the game has told of, once it stands still. */
  .extend("tapOn", ({ page, tap, until }) => async (screen: string, point: Point) => {
    await until(screen);
    await page.waitForTimeout(1500);
    await tap(point);
  })
  /** The table at which the player sits, as soon as there is a deal. */
  .extend("findTable", ({ server }) => async () => {
    const find = (): Table | undefined => {
      const player = server.players.get(PLAYER);
      return player && server.tables.find(player)?.table;
    };
    await expect.poll(() => !!find(), SLOW).toBe(true);
    return find()!;
  })
  /** The player has come back with so much gold and opened the zones. */
  .extend("openZones", ({ page, server, tapOn, until }) => async (gold: number) => {
    await tapOn(CONSENT, AGREE);
    await until(LOGGED_IN);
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

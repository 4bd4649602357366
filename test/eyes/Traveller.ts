/*
 * Plays journeys in a browser, each against a server of its own, and gathers what is wrong with
 * the screens on the way. `make` starts the server, opens the page on its first run and walks the
 * stops; at each one `look` waits for the downloads, asks `window.eyes` for its verdict and hands
 * it to the shared `Findings`, with a picture beside it. Calls of `make` must follow one another,
 * since they share the port, the page, its pending requests and its complaints.
 */
import { writeFile } from "node:fs/promises";
import { setTimeout } from "node:timers/promises";
import type { Browser, CDPSession, Page, Request } from "playwright-core";
import { startServer } from "../../server/start";
import { newPage } from "../browser";
import { PAGE } from "../build";
import type { Journey, Stop } from "../tour/Stop";
import type { Findings } from "./Findings";
import { rest } from "./hand";
import { HURRY } from "./hurry";
import type { Shape } from "./shapes";

const KEPT_SHAPE = "20x9";
const POLL_MS = 20;
const PATIENCE_MS = 10_000;

interface Trip {
  journey: string;
  shape: Shape;
  /** Whether the pictures in the repository are written anew. */
  keeps: boolean;
}

/** By these lines of its log the game tells which screens it opens. */
const OPENED = /加载prefab (\S+) 成功/;

/**
 * Goes through the stops of one journey after another, each with a new server and a new player. They share a page and
 * its address, so that the browser fetches and compiles the game only once.
 */
export class Traveller {
  /**
   * The first server gets 0 and so a free port; later ones ask for that same port again, because
   * the page's base address is set only once.
   */
  private port = 0;
  /** Pictures, and code of screens. */
  private readonly awaited = new Set<Request>();
  private opened: ReturnType<Traveller["open"]> | undefined;

  constructor(
    private readonly browser: Browser,
    private readonly findings: Findings,
  ) {}

  /** Ends early when a stop can't be reached. */
  async make({ journey, shape, keeps }: Trip) {
    const { stops, options, shape: only }: Journey = await import(`../tour/${journey}.ts`);
    if (only && only !== shape.name) return;
    const means = { page: PAGE, port: this.port, speed: HURRY, testMode: true };
    const server = await startServer({ ...means, ...options });
    this.port = Number(new URL(server.address).port);
    this.opened ??= this.open(server.address);
    const { page, devtools, complaints } = await this.opened;
    await page.setViewportSize(shape);
    let place = journey;
    try {
      for (const [index, stop] of stops.entries()) {
        place = `${journey}-${index + 1}-${stop.name}`;
        // The first stop loads a page even when it names none; a later one without `opens` goes on
        // from where the last one ended.
        const opens = stop.opens ?? (index === 0 ? "" : undefined);
        if (opens !== undefined) await page.goto(opens);
        await stop.go(page, server);
        await this.look(page, devtools, place, shape);
        if (keeps && shape.name === KEPT_SHAPE) await keep(page, stop);
        // `judge` has left the game standing still for the pictures; without this the next stop
        // would act on a frozen game.
        await page.evaluate(() => window.eyes.goOn());
      }
    } catch (error) {
      this.findings.fail(place, shape.name, String(error));
      await picture(devtools, `${place}-${shape.name}-failed`);
    }
    // The game has to be gone before its storage is cleared, or it could write there again for the
    // next player.
    await page.goto("about:blank");
    await devtools.send("Storage.clearDataForOrigin", {
      origin: server.address,
      storageTypes: "local_storage",
    });
    await server.close();
    // Taken out while they are told: the page lives on, and the next journey would be blamed for
    // them again.
    for (const complaint of complaints.splice(0)) this.findings.fail(journey, shape.name, complaint);
  }

  private async open(address: string) {
    const opened = await newPage(this.browser, { baseURL: address });
    await opened.page.addInitScript(() => {
      window.hurries = true;
    });
    opened.page.on("console", (message) => {
      const [, path] = OPENED.exec(message.text()) ?? [];
      if (path) this.findings.opened.add(path);
    });
    opened.page.on("request", (request) => this.awaited.add(request));
    // A failed request is not waited for either, or each later look would last the full ten
    // seconds.
    for (const end of ["requestfinished", "requestfailed"] as const)
      opened.page.on(end as "requestfinished", (request) => this.awaited.delete(request));
    return { ...opened, devtools: await opened.page.context().newCDPSession(opened.page) };
  }

  private async look(page: Page, devtools: CDPSession, place: string, { name }: Shape) {
    const end = performance.now() + PATIENCE_MS;
    while (this.awaited.size > 0 && performance.now() < end) await setTimeout(POLL_MS);
    await rest(page);
    const { faults, screens } = await page.evaluate(() => window.eyes.judge());
    this.findings.add(place, name, faults);
    for (const path of screens) this.findings.screens.add(path);
    await picture(devtools, `${place}-${name}`);
  }
}

async function picture(devtools: CDPSession, name: string) {
  const { data } = await devtools.send("Page.captureScreenshot", { optimizeForSpeed: true });
  await writeFile(`tour/${name}.png`, data, "base64");
}

async function keep(page: Page, { keptAs }: Stop) {
  if (keptAs) await page.screenshot({ path: keptAs, type: "jpeg", quality: 85 });
}

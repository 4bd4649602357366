import type { BrowserContext, CDPSession } from "playwright-core";
import { startServer } from "../server/start";
import { openProfile, PHONE } from "../test/browser";
import type { Report } from "./report";

declare global {
  interface Window {
    isInHall?: boolean;
  }
}

/** The quickest counts: what slows the others down is not the game. */
const ROUNDS = 5;
/** Only then does the browser keep the scripts as it has compiled them. */
const STARTS_UNTIL_KNOWN = 3;

interface Start {
  total: number;
  download: number;
  script: number;
  answers: number;
}

/** From opening the page to seeing the hall, for a new player and for one who comes back. */
export default async function start(report: Report) {
  const server = await startServer();
  const first: Start[] = [];
  const next: Start[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    const device = await newDevice();
    first.push(await open(device, server.address));
    for (let starts = 1; starts < STARTS_UNTIL_KNOWN; starts++) await open(device, server.address);
    next.push(await open(device, server.address));
    await device.close();
  }
  await server.close();
  tell(report, "with an empty cache", first, 2000);
  tell(report, "with a full cache", next, 1000);
}

function tell(report: Report, which: string, starts: Start[], limit: number) {
  const { total, download, script, answers } = starts.sort((a, b) => a.total - b.total)[0]!;
  report(`to the hall ${which}`, total, "ms", limit);
  report("  of that while something was downloaded", download, "ms");
  report("  in script", script, "ms");
  report("  while an answer was awaited", answers, "ms");
}

/**
 * Its player has agreed to the terms, since nobody is there to read them. The game's log stays on the page: a browser
 * that hands it on looks up for each line where it comes from, which takes a good part of the start.
 */
async function newDevice() {
  const device = await openProfile(PHONE);
  await device.addInitScript(() => {
    localStorage.setItem("Global.privacy_policy_agree", "true");
    console.info = (line) => {
      window.isInHall ||= String(line).includes("HallContent onLoad");
    };
  });
  return device;
}

async function open(device: BrowserContext, address: string): Promise<Start> {
  const page = await device.newPage();
  const devtools = await device.newCDPSession(page);
  await devtools.send("Performance.enable");
  const answers = await watchAnswers(devtools);
  // The browser has its own things to do when it opens a page.
  await page.waitForTimeout(500);
  const start = performance.now();
  await page.goto(address);
  await page.waitForFunction(() => window.isInHall && !document.getElementById("splash"));
  await page.evaluate(() => new Promise(requestAnimationFrame));
  const total = performance.now() - start;
  const { metrics } = await devtools.send("Performance.getMetrics");
  const script = metrics.find(({ name }) => name === "ScriptDuration")!.value * 1000;
  const loads = await page.evaluate(() =>
    performance
      .getEntriesByType("resource")
      .map((entry) => [entry.startTime, entry.startTime + entry.duration]),
  );
  await page.close();
  return { total, script, download: covered(loads as Span[]), answers: covered(answers) };
}

type Span = [from: number, to: number];

/** From each message to the game server until the next one from it. */
async function watchAnswers(devtools: CDPSession): Promise<Span[]> {
  const spans: Span[] = [];
  let asked: number | undefined;
  devtools.on("Network.webSocketFrameSent", ({ timestamp }) => {
    asked ??= timestamp * 1000;
  });
  devtools.on("Network.webSocketFrameReceived", ({ timestamp }) => {
    if (asked !== undefined) spans.push([asked, timestamp * 1000]);
    asked = undefined;
  });
  await devtools.send("Network.enable");
  return spans;
}

/** How long at least one of them lasted. */
function covered(spans: Span[]): number {
  let end = 0;
  let sum = 0;
  for (const [from, to] of spans.sort((a, b) => a[0] - b[0])) {
    sum += Math.max(0, to - Math.max(from, end));
    end = Math.max(end, to);
  }
  return sum;
}

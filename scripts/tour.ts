/**
 * Plays through the game on phones and tablets, writes a picture of each stop to tour/ and tells what falls short there.
 * Every file of test/tour/ is a journey of its own, with a new player and a new server: `npm run tour -- hall` takes only
 * those whose names have "hall" in them.
 */
import { mkdir, readdir, rm } from "node:fs/promises";
import { availableParallelism } from "node:os";
import { parse } from "node:path";
import { parseArgs } from "node:util";
import { openBrowser } from "../test/browser";
import buildPage from "../test/build";
import { Findings } from "../test/eyes/Findings";
import { SHAPES } from "../test/eyes/shapes";
import { Traveller } from "../test/eyes/Traveller";

/** Each keeps somewhat more than a core busy. */
const TRAVELLERS = Math.max(1, Math.floor(0.75 * availableParallelism()));

const { values, positionals } = parseArgs({
  options: { keep: { type: "boolean", default: false } },
  allowPositionals: true,
});
const [wanted = ""] = positionals;
const files = await readdir("test/tour");
const journeys = files
  .map((file) => parse(file).name)
  .filter((name) => name !== "Stop" && name.includes(wanted));
const trips = journeys.flatMap((journey) => SHAPES.map((shape) => ({ journey, shape, keeps: values.keep })));
const finished: string[] = [];
const findings = new Findings();

await buildPage();
if (!wanted) await rm("tour", { recursive: true, force: true });
await mkdir("tour", { recursive: true });
await Promise.all(Array.from({ length: Math.min(TRAVELLERS, trips.length) }, travelOn));
if (!wanted) findings.printGaps();
process.exitCode = findings.isGood ? 0 : 1;

async function travelOn() {
  const browser = await openBrowser();
  const traveller = new Traveller(browser, findings);
  for (let trip = trips.shift(); trip; trip = trips.shift()) {
    await traveller.make(trip);
    finished.push(trip.journey);
    if (finished.filter((journey) => journey === trip.journey).length === SHAPES.length) {
      findings.print(trip.journey);
    }
  }
  await browser.close();
}

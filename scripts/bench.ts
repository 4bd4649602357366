/** Runs the measurements of bench/ and prints each figure beside its limit; `npm run bench -- rules` takes only some. */
import { readdir } from "node:fs/promises";
import { parse } from "node:path";
import type { Report } from "../bench/report";

const wanted = process.argv[2] ?? "";
const files = (await readdir("bench")).filter((file) => file.endsWith(".ts") && file !== "report.ts");

const report: Report = (name, value, unit, limit = Number.POSITIVE_INFINITY) => {
  const missed = value > limit;
  if (missed) process.exitCode = 1;
  const figure = `${Number(value.toPrecision(3))} ${unit}`.padStart(12);
  const most = Number.isFinite(limit) ? `at most ${limit}` : "";
  console.log(`${figure}  ${most.padEnd(14)}${missed ? "MISSED  " : "        "}${name}`);
};

for (const name of files.map((file) => parse(file).name).filter((name) => name.includes(wanted))) {
  console.log(`\n${name}`);
  await (await import(`../bench/${name}.ts`)).default(report);
}

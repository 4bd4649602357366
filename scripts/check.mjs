import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { succeeds } from "./shell.mjs";

/** @typedef {{ passed: number, failed: number, skipped: number }} Result */

/** Runs every check, whatever the ones before it found, and closes with the sum of their results. */
export function check() {
  const results = [
    result(
      succeeds("biome", "ci", "--error-on-warnings", `--colors=${process.stdout.isTTY ? "force" : "off"}`),
    ),
    result(succeeds("tsc")),
    result(succeeds("tsc", "--project", "src")),
    tests(),
  ];
  const passed = sum(results.map((result) => result.passed));
  const failed = sum(results.map((result) => result.failed));
  const skipped = sum(results.map((result) => result.skipped));
  console.log(`${passed} passed, ${failed} failed${skipped ? `, ${skipped} skipped` : ""}`);
  process.exitCode = failed ? 1 : 0;
}

/** @param {boolean} good @returns {Result} */
const result = (good) => ({ passed: good ? 1 : 0, failed: good ? 0 : 1, skipped: 0 });

/** @param {number[]} numbers */
const sum = (numbers) => numbers.reduce((a, b) => a + b, 0);

/** @returns {Result} */
function tests() {
  const folder = mkdtempSync(join(tmpdir(), "guandan-"));
  const file = join(folder, "results.json");
  const good = succeeds(
    "vitest",
    "run",
    "--reporter=default",
    "--reporter=json",
    `--outputFile.json=${file}`,
  );
  try {
    const {
      numPassedTests: passed,
      numFailedTests,
      numPendingTests: skipped,
    } = JSON.parse(readFileSync(file, "utf8"));
    // A file that does not even load has no test to fail.
    return { passed, failed: good ? 0 : Math.max(numFailedTests, 1), skipped };
  } catch {
    return result(false);
  } finally {
    rmSync(folder, { recursive: true });
  }
}

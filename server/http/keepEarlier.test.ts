/*
 * Runs `keepEarlier` around a row of builds at chosen hours, and compares what lies in the assets
 * folder after each.
 */
import { mkdirSync, readdirSync, rmSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { expect } from "vitest";
import { keepEarlier } from "../../scripts/keepEarlier.mjs";
import { test } from "../../test/folder";

const HOUR = 3_600_000;

test("the files of a build stay for a day after the next one, for the pages that are open", ({ folder }) => {
  const assets = join(folder, "assets");
  const buildAt = (hours: number, ...files: string[]) => {
    const build = () => {
      // The build empties the folder, so files of earlier builds are in the list only if
      // `keepEarlier` saw to it.
      rmSync(assets, { recursive: true, force: true });
      for (const file of files) {
        mkdirSync(dirname(join(assets, file)), { recursive: true });
        writeFileSync(join(assets, file), "");
      }
    };
    keepEarlier(assets, join(folder, "note"), build, hours * HOUR);
    return readdirSync(assets, { recursive: true }).sort().join(" ");
  };
  expect(buildAt(0, "hall/1", "kit")).toBe("hall hall/1 kit");
  // The day counts from the build that drops a file: `hall/1` is 100 hours old here, and stays.
  expect(buildAt(100, "hall/2", "kit")).toBe("hall hall/1 hall/2 kit");
  expect(buildAt(110, "hall/3", "kit")).toBe("hall hall/1 hall/2 hall/3 kit");
  expect(buildAt(125, "hall/3", "kit")).toBe("hall hall/2 hall/3 kit");
  expect(buildAt(126, "hall/1", "kit")).toBe("hall hall/1 hall/2 hall/3 kit");
  // `hall/2`, dropped at 110, is gone after 39 hours; `hall/3`, dropped at 126, has an hour left.
  expect(buildAt(149, "hall/4", "kit")).toBe("hall hall/1 hall/3 hall/4 kit");
});

import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { test as base } from "vitest";

/** Each test gets an empty folder of its own. */
export const test = base
  // biome-ignore lint/correctness/noEmptyPattern: the test runner reads what a fixture needs from its pattern
  .extend("folder", async ({}, { onCleanup }) => {
    const folder = await mkdtemp(join(tmpdir(), "guandan-"));
    onCleanup(() => rm(folder, { recursive: true }));
    return folder;
  });

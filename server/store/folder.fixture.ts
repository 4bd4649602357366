import { cpSync } from "node:fs";
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { test as base } from "vitest";
import { openDatabase } from "./openDatabase";
import { Store } from "./Store";

/** Tests of what outlives a process, each with a folder of its own. */
export const test = base
  // biome-ignore lint/correctness/noEmptyPattern: the test runner reads what a fixture needs from its pattern
  .extend("folder", async ({}, { onCleanup }) => {
    const folder = await mkdtemp(join(tmpdir(), "guandan-"));
    onCleanup(() => rm(folder, { recursive: true }));
    return folder;
  })
  /** The store of a first process. */
  .extend("store", ({ folder }) => new Store(openDatabase(join(folder, "first", "game.db"))))
  /** Opens the store as the next process finds it when the first is killed at this very moment. */
  .extend("reopen", ({ folder, store: _ }) => {
    let lives = 0;
    return () => {
      const next = join(folder, `life ${++lives}`);
      cpSync(join(folder, "first"), next, { recursive: true });
      return new Store(openDatabase(join(next, "game.db")));
    };
  });

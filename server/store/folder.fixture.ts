import { cpSync } from "node:fs";
import { join } from "node:path";
import { test as base } from "../../test/folder";
import { openDatabase } from "./openDatabase";
import { Store } from "./Store";

/** Tests of what outlives a process. */
export const test = base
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

import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { test as base } from "vitest";

/** Makes an empty folder for a fixture. */
// biome-ignore lint/correctness/noEmptyPattern: the test runner reads what a fixture needs from its pattern
export async function emptyFolder({}, { onCleanup }: { onCleanup(clean: () => unknown): void }) {
  const folder = await mkdtemp(join(tmpdir(), "guandan-"));
  onCleanup(() => rm(folder, { recursive: true }));
  return folder;
}

/** Each test gets a folder of its own. */
export const test = base.extend("folder", emptyFolder);

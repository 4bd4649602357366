import {
  cpSync,
  existsSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  statSync,
  writeFileSync,
} from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";

const DAY_MS = 86_400_000;

/**
 * Builds a page's code or pictures anew. One that is open asks on for the files of its own build: they stay for a day.
 * @param {string} assets The folder that the build empties.
 * @param {string} note Says since when each earlier file has been out of use.
 * @param {() => void} build
 */
export function keepEarlier(assets, note, build, now = Date.now()) {
  const store = mkdtempSync(join(tmpdir(), "assets-"));
  if (existsSync(assets)) cpSync(assets, store, { recursive: true });
  build();
  const outOfUse = earlierFiles(note);
  const kept = readdirSync(store, { recursive: true, encoding: "utf8" })
    .filter((file) => statSync(join(store, file)).isFile() && !existsSync(join(assets, file)))
    .map((file) => /** @type {const} */ ([file, outOfUse[file] ?? now]))
    .filter(([, since]) => now - since < DAY_MS);
  for (const [file] of kept) cpSync(join(store, file), join(assets, file));
  writeFileSync(note, JSON.stringify(Object.fromEntries(kept)));
  rmSync(store, { recursive: true });
}

/**
 * Those that a note tells of, by their paths.
 * @param {string} note
 * @returns {Partial<Record<string, number>>}
 */
export const earlierFiles = (note) => (existsSync(note) ? JSON.parse(readFileSync(note, "utf8")) : {});

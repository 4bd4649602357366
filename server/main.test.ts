/*
 * Runs the server's entry point as a process of its own, in a folder with a broken database, and
 * checks the exit code, the advice and that the file is untouched.
 */
import { spawnSync } from "node:child_process";
import { mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { createRequire } from "node:module";
import { join, resolve } from "node:path";
import { pathToFileURL } from "node:url";
import { expect } from "vitest";
import { test } from "../test/folder";

/**
 * The child runs in another folder, where the bare name tsx wouldn't be found, so it gets the full
 * address.
 */
const loader = pathToFileURL(createRequire(import.meta.url).resolve("tsx")).href;

test("a server that can't read its data says what is damaged and how to go on, and doesn't start", ({
  folder,
}) => {
  const path = join(folder, "data", "game.db");
  mkdirSync(join(folder, "data"));
  writeFileSync(path, "no database");
  const { status, stderr } = spawnSync(process.execPath, ["--import", loader, resolve("server/main.ts")], {
    cwd: folder,
    env: { ...process.env, PORT: "0" },
    encoding: "utf8",
    timeout: 50_000,
  });
  // If the server did start, the timeout would kill it and status would be null.
  expect(status).toBe(1);
  expect(stderr).toMatch(/^data\/game\.db is damaged.*\n.*backup.*\n.*afresh/);
  expect(readFileSync(path, "utf8")).toBe("no database");
});

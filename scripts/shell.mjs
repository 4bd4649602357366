import { spawnSync } from "node:child_process";
import { delimiter, resolve } from "node:path";

const project = resolve(import.meta.dirname, "..");
process.chdir(project);
process.env.PATH = [resolve("node_modules/.bin"), process.env.PATH].join(delimiter);

// Logs are read without colours.
if (!process.stdout.isTTY) process.env.NO_COLOR = "1";

/**
 * Runs a command in the project's folder and tells whether it succeeded.
 * @param {string} command
 * @param {string[]} args
 */
export function succeeds(command, ...args) {
  return spawnSync(command, args, { stdio: "inherit" }).status === 0;
}

/**
 * Runs a command that all others wait for.
 * @param {string} command
 * @param {string[]} args
 */
export function run(command, ...args) {
  if (!succeeds(command, ...args)) process.exit(1);
}

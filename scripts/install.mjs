import { spawnSync } from "node:child_process";
import { existsSync, readFileSync } from "node:fs";
import { run } from "./shell.mjs";

/** Installs the packages of package-lock.json unless the very same are there. */
export function installPackages() {
  const wanted = Object.entries(packagesIn("package-lock.json"));
  const present = packagesIn("node_modules/.package-lock.json");
  const complete = wanted.every(([path, { version, optional }]) => {
    return path === "" || optional || present[path]?.version === version;
  });
  if (!complete) run("npm", "ci", "--no-audit", "--no-fund");
}

/** @param {string} lock @returns {Record<string, { version: string, optional?: boolean }>} */
function packagesIn(lock) {
  return existsSync(lock) ? JSON.parse(readFileSync(lock, "utf8")).packages : {};
}

/** Installs Chromium and a Chinese font through Debian's packages where that is allowed. */
export function installBrowser() {
  if (findBrowser() && hasChineseFont()) return;
  const packages = ["chromium", "fontconfig", "fonts-noto-cjk"];
  const install = `apt-get install -y --no-install-recommends ${packages.join(" ")}`;
  if (process.getuid?.() === 0 && output("which", "apt-get")) {
    run("sh", "-c", `export DEBIAN_FRONTEND=noninteractive; apt-get update && ${install}`);
  }
  if (findBrowser() && hasChineseFont()) return;
  console.error(`The browser tests need Chromium and a Chinese font. Install them, on Debian or Ubuntu with

  sudo ${install}

or name the browser you have: CHROMIUM=/path/to/chromium npm test`);
  process.exit(1);
}

/** The setting CHROMIUM, or the first browser on the path that Playwright can drive. */
export function findBrowser() {
  const names = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];
  return process.env.CHROMIUM || output("which", ...names).split("\n")[0];
}

function hasChineseFont() {
  return process.platform !== "linux" || output("fc-list", ":lang=zh") !== "";
}

/** @param {string} command @param {string[]} args */
function output(command, ...args) {
  return spawnSync(command, args, { encoding: "utf8" }).stdout?.trim() ?? "";
}

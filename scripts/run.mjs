// npm start, npm test and the others: `node scripts/run.mjs <command>`. Needs nothing installed.
import { existsSync } from "node:fs";
import { check } from "./check.mjs";
import { installBrowser, installPackages } from "./install.mjs";
import { build, generate } from "./make.mjs";
import { run } from "./shell.mjs";

const [command = "", ...rest] = process.argv.slice(2);

/** @type {Record<string, () => void>} */
const commands = {
  generate,
  build: () => build(...rest),
  test() {
    installBrowser();
    generate();
    check();
  },
  start() {
    useStandIns();
    build();
    run("tsx", "server/main.ts");
  },
  dev() {
    useStandIns();
    generate();
    run("tsx", "watch", "--clear-screen=false", "server/main.ts", "--live");
  },
  bench() {
    build();
    run("tsx", "scripts/bench.ts", ...rest);
  },
  tour() {
    installBrowser();
    generate();
    run("tsx", "scripts/tour.ts", ...rest);
  },
};

/** The local server has no payment service and no videos, unless the settings say otherwise. */
function useStandIns() {
  if (existsSync(".env")) process.loadEnvFile();
  process.env.VITE_TEST_MODE ??= "on";
  process.env.VITE_VIDEO_ADS ??= "on";
}

installPackages();
commands[command]?.();

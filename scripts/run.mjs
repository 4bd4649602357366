// npm start, npm test and the others: `node scripts/run.mjs <command>`. Needs nothing installed.
import { check } from "./check.mjs";
import { installBrowser, installPackages } from "./install.mjs";
import { build, generate } from "./make.mjs";
import { run } from "./shell.mjs";

const [command = "", ...rest] = process.argv.slice(2);

/** @type {Record<string, () => void>} */
const commands = {
  generate,
  build,
  test() {
    installBrowser();
    generate();
    check();
  },
  start() {
    build();
    run("tsx", "server/main.ts");
  },
  dev() {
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

installPackages();
commands[command]?.();

// npm start, npm test and the others: `node scripts/run.mjs <command>`. Needs nothing installed.
import { check } from "./check.mjs";
import { installBrowser, installPackages } from "./install.mjs";
import { build, generate } from "./make.mjs";
import { run } from "./shell.mjs";

/** @type {Record<string, () => unknown>} */
const commands = {
  generate,
  build,
  test() {
    installBrowser();
    generate();
    check();
  },
  async start() {
    build();
    const { register } = await import("tsx/esm/api");
    register();
    await import("../server/main.ts");
  },
  dev() {
    generate();
    run("tsx", "watch", "--clear-screen=false", "server/main.ts", "--live");
  },
  bench() {
    build();
    run("tsx", "scripts/bench.ts");
  },
  tour() {
    installBrowser();
    generate();
    run("tsx", "scripts/tour.ts");
  },
};

installPackages();
await commands[process.argv[2] ?? ""]?.();

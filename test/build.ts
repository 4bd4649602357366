import { execFileSync } from "node:child_process";
import { build, type Plugin } from "vite";
import { addPicturesAndSounds } from "../scripts/make.mjs";
import { buildMiniGame } from "./minigame/build";

/** Where tests and the tour find the page. */
export const PAGE = "generated/page";

/** The local server has no payment service and no videos. */
const standIns = {
  "import.meta.env.VITE_TEST_MODE": '"on"',
  "import.meta.env.VITE_VIDEO_ADS": '"on"',
};

/** The page is what players get, and one script more, by which it can be asked what it shows. */
const eyes: Plugin = {
  name: "eyes",
  transformIndexHtml: {
    order: "pre",
    handler: () => [
      { tag: "script", attrs: { type: "module", src: "/test/eyes/page.ts" }, injectTo: "body-prepend" },
    ],
  },
};

/** What a native host loads. Its servers are not those of a page, so that their addresses stand in the settings. */
export async function buildNative(folder: string, settings: Record<string, string>) {
  const entries = Object.entries(settings).map(([name, value]) => [
    `import.meta.env.${name}`,
    JSON.stringify(value),
  ]);
  await build({
    configFile: "vite.native.config.ts",
    mode: "native",
    logLevel: "warn",
    define: { ...standIns, ...Object.fromEntries(entries) },
    plugins: [eyes],
    build: { outDir: folder, emptyOutDir: true },
  });
  addPicturesAndSounds(folder);
}

export default async function buildPage() {
  execFileSync("node", ["scripts/run.mjs", "generate"], { stdio: "inherit" });
  await build({ logLevel: "warn", define: standIns, plugins: [eyes], build: { outDir: PAGE } });
  await build({
    configFile: false,
    logLevel: "warn",
    define: standIns,
    plugins: [eyes],
    build: {
      target: "es2022",
      outDir: PAGE,
      emptyOutDir: false,
      chunkSizeWarningLimit: 2000,
      rolldownOptions: { input: "test/pages/index.html", output: { keepNames: true } },
    },
  });
  await buildMiniGame(PAGE, standIns);
}

import { readFileSync, writeFileSync } from "node:fs";
import { build } from "vite";
import { completeMiniGame, filesIn } from "../../scripts/make.mjs";

/** Builds the mini game's folder, and beside it a page that runs it without the platform. */
export async function buildMiniGame(page: string, define: Record<string, string>) {
  const folder = `${page}/minigame`;
  await build({
    configFile: "vite.minigame.config.ts",
    logLevel: "error",
    define: { ...define, "import.meta.env.VITE_WX_APPID": '"wx1"' },
    build: { outDir: folder, lib: { entry: { minigame: "test/minigame/game.ts" } } },
  });
  completeMiniGame(folder);
  writeFileSync(`${folder}/files.js`, asFunctions(folder));
  await build({
    configFile: false,
    logLevel: "warn",
    build: {
      outDir: page,
      emptyOutDir: false,
      rolldownOptions: { input: "test/minigame/host.html" },
    },
  });
}

/** The platform, too, runs each file of code in a function of its own. */
function asFunctions(folder: string): string {
  const files = filesIn(folder).filter((file) => file.endsWith(".js"));
  const functions = files.map((file) => {
    const name = JSON.stringify(file.slice(folder.length + 1));
    return `${name}(require, module, exports) {${readFileSync(file, "utf8")}\n}`;
  });
  return `var files = {\n${functions.join(",\n")}\n};\n`;
}

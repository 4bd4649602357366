/*
 * Builds the game for the mini game platform as a CommonJS library, with its own settings laid
 * over the page's.
 */
import { resolve } from "node:path";
import { defineConfig, mergeConfig } from "vite";
import { miniGameFolder } from "./scripts/miniGameFolder.ts";
import page from "./vite.config.ts";

/**
 * Merging joins lists, so the page's plugins run here as well as miniGameFolder.
 */
export default mergeConfig(
  page,
  defineConfig({
    plugins: [miniGameFolder()],
    // What an operator adds.
    publicDir: "minigame",
    resolve: {
      alias: [
        { find: /^(\.\.\/)+generated\/pictures$/, replacement: resolve("generated/minigame/pictures.ts") },
      ],
    },
    build: {
      lib: { entry: "src/minigame.ts", formats: ["cjs"] },
      rolldownOptions: { output: { entryFileNames: "code/[name].js", chunkFileNames: "code/[name].js" } },
    },
  }),
);

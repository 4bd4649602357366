import { defineConfig, mergeConfig } from "vite";
import { miniGameFolder } from "./scripts/miniGameFolder.ts";
import page from "./vite.config.ts";

export default mergeConfig(
  page,
  defineConfig({
    plugins: [miniGameFolder()],
    build: {
      lib: { entry: "src/minigame.ts", formats: ["cjs"] },
      rolldownOptions: { output: { entryFileNames: "code/[name].js", chunkFileNames: "code/[name].js" } },
    },
  }),
);

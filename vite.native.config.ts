import { defineConfig, mergeConfig } from "vite";
import page from "./vite.config.ts";

/** The page that an installed game loads. */
export default mergeConfig(
  page,
  defineConfig({
    build: {
      rolldownOptions: {
        output: {
          // Installed games fetch what has changed: names made from contents change with whatever a file imports.
          entryFileNames: "assets/[name].js",
          chunkFileNames: "assets/[name].js",
          assetFileNames: "assets/[name][extname]",
        },
      },
    },
  }),
);

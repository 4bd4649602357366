import { defineConfig } from "vite";
import { plainFields } from "./scripts/plainFields.ts";

export default defineConfig({
  base: "./",
  // Not those that were built.
  optimizeDeps: { entries: ["index.html", "{test,bench}/pages/*.html"] },
  plugins: [plainFields()],
  build: {
    // Phones of 2021 and later.
    target: ["chrome91", "safari15"],
    // The splash is seen as soon as the page itself has come.
    assetsInlineLimit: (file) => file.endsWith(".svg"),
    rolldownOptions: {
      // Whoever takes a number from the rules doesn't take the rules along.
      treeshake: { moduleSideEffects: [{ test: /[\\/]src[\\/]rules[\\/]/, sideEffects: false }] },
      output: {
        // Screens are found by the names of their classes.
        keepNames: true,
        // What everybody needs comes in few files, from the start to the first cards: each costs a way to the server.
        codeSplitting: {
          groups: [
            { name: "start", tags: ["$initial"], priority: 1 },
            { name: "onlineServices", test: /[\\/]src[\\/]onlineServices/ },
            { name: "hall", test: /[\\/]src[\\/](hall|core[\\/]popups)[\\/]/ },
            { name: "table", test: /[\\/]src[\\/](table|common[\\/]effects)[\\/]/ },
          ],
        },
      },
    },
    // The start is one file on purpose.
    chunkSizeWarningLimit: 2000,
  },
});

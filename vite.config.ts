import { defineConfig } from "vite";

export default defineConfig({
  base: "./",
  build: {
    target: "es2022",
    // Screens are found by the names of their classes.
    rolldownOptions: { output: { keepNames: true } },
  },
});

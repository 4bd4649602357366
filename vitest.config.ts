import { defineConfig } from "vitest/config";

export default defineConfig({
  test: {
    include: ["src/**/*.test.ts", "server/**/*.test.ts"],
    isolate: false,
    setupFiles: "test/setup.ts",
  },
});

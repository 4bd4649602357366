import { defineConfig } from "vitest/config";

/** Far from the players' time zone: whoever takes the machine's days for theirs fails. */
process.env.TZ = "America/New_York";

export default defineConfig({
  test: {
    isolate: false,
    silent: "passed-only",
    // What a test waits for may take several times as long on a busy machine.
    expect: { poll: { timeout: 20_000 } },
    projects: [
      {
        extends: true,
        test: {
          name: "unit",
          include: ["src/**/*.test.ts", "server/**/*.test.ts", "test/{eyes,journey}/*.test.ts"],
          setupFiles: "test/unit/setup.ts",
          // A busy machine takes several times as long as a free one; only what hangs has to end here.
          testTimeout: 60_000,
        },
      },
      {
        extends: true,
        test: {
          name: "app",
          include: ["test/*.test.ts"],
          globalSetup: "test/build.ts",
          testTimeout: 300_000,
          maxWorkers: 2,
          sequence: { groupOrder: 1 },
        },
      },
    ],
  },
});

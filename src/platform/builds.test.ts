import { build, type Rolldown, transformWithOxc } from "vite";
import { expect, test } from "vitest";

/** As the code would have to be written for browsers that know the JavaScript of 2021. */
const rewrite = async (code: string, target: string[]) =>
  (await transformWithOxc(code, "code.js", { target, sourcemap: false })).code;

test.each(["vite.config.ts", "vite.native.config.ts", "vite.minigame.config.ts"])(
  "what %s builds is JavaScript of 2021",
  async (configFile) => {
    const built = await build({ configFile, logLevel: "error", build: { write: false } });
    const { output } = [built].flat()[0] as Rolldown.RolldownOutput;
    const scripts = output.filter((file) => file.type === "chunk");
    const newer: string[] = [];
    for (const { fileName, code } of scripts) {
      if ((await rewrite(code, ["es2021", "safari15"])) !== (await rewrite(code, ["esnext"])))
        newer.push(fileName);
    }
    expect(scripts.length).toBeGreaterThan(0);
    expect(newer).toEqual([]);
  },
);

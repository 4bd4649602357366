/*
 * Runs the three real build configurations and looks for chunks that use newer JavaScript than
 * 2021's. Nothing is written to disk. A second test holds `refusalsOf` to the mini game's limits.
 */
import { build, type Rolldown, transformWithOxc } from "vite";
import { expect, test } from "vitest";
import { refusalsOf } from "../../scripts/miniGameRules.mjs";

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
      // Both sides go through the same printer, so layout can't differ; a difference means that
      // something had to be rewritten for the older target.
      if ((await rewrite(code, ["es2021", "safari15"])) !== (await rewrite(code, ["esnext"])))
        newer.push(fileName);
    }
    // Without chunks the list below would be empty too, and the test would pass for nothing.
    expect(scripts.length).toBeGreaterThan(0);
    expect(newer).toEqual([]);
  },
);

test("a mini game is refused for foreign kinds of files, and for its size", () => {
  const files = (start: number, later: number) => [
    { path: "code/start.js", size: start * 1024 ** 2 },
    { path: "art/kit/1234.png", size: later * 1024 ** 2 },
  ];
  // 4 and 16 MB lie exactly on both limits and pass; 5 and 16 make 21 and break both.
  expect(refusalsOf(files(4, 16))).toEqual([]);
  expect(refusalsOf([...files(5, 16), { path: "art/kit/1234.webp", size: 1 }])).toEqual([
    "art/kit/1234.webp is of a kind that it does not take",
    "The start has 5.0 MB, and 4 are allowed",
    "All of it has 21.0 MB, and 20 are allowed",
  ]);
});

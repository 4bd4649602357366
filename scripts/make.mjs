import { createHash } from "node:crypto";
import {
  cpSync,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  rmSync,
  statSync,
  writeFileSync,
} from "node:fs";
import { basename, extname, join, relative } from "node:path";
import { earlierFiles, keepEarlier } from "./keepEarlier.mjs";
import { refusalsOf } from "./miniGameRules.mjs";
import { run } from "./shell.mjs";

const EARLIER_PICTURES = "generated/.made/earlier-art";

/** Writes what the source is made from: the wire's messages, the pictures and their names, the names of the sounds. */
export function generate() {
  make("generated/klnet", ["proto", "buf.gen.yaml"], () => run("buf", "generate"));
  make("generated/art", ["art", "scripts/art.ts", "scripts/art"], () =>
    keepEarlier("generated/art", EARLIER_PICTURES, () => run("tsx", "scripts/art.ts")),
  );
  make("generated/sounds.ts", ["sound"], listSounds);
}

/** @typedef {(folder: string) => void} Step */

/**
 * What can be built. `mode` is what the source reads as `import.meta.env.MODE`, `sources` are those that others don't
 * have, `finish` adds what the page alone lacks, and `release` what has settings of its own.
 * @typedef {{ folder: string, mode: string, config?: string, sources?: string[], finish?: Step, release?: Step }} Target
 * @type {Partial<Record<string, Target>>}
 */
const targets = {
  page: { folder: "dist", mode: "production" },
  native: {
    folder: "dist-native",
    mode: "native",
    config: "vite.native.config.ts",
    finish: addPicturesAndSounds,
    release: (folder) => run("tsx", "scripts/manifest.ts", folder),
  },
  minigame: {
    folder: "dist-minigame",
    mode: "minigame",
    config: "vite.minigame.config.ts",
    // It has what an operator adds, and a picture that the server sends elsewhere.
    sources: ["minigame", "art", "server/pictures", "server/http/drawings.ts"],
    finish: completeMiniGame,
  },
};

export function build(name = "page") {
  const target = targets[name];
  if (!target) {
    console.error(`"${name}" can't be built, only ${Object.keys(targets).join(", ")}`);
    process.exit(1);
  }
  generate();
  const { folder, mode, config = "vite.config.ts", finish } = target;
  const sources = [
    ...(target.sources ?? []),
    "src",
    "generated",
    "sound",
    "scripts",
    "index.html",
    "vite.config.ts",
    config,
    "package-lock.json",
    ...readdirSync(".").filter((name) => name.startsWith(".env")),
  ];
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith("VITE_"));
  const bundle = () => run("vite", "build", "--config", config, "--mode", mode, "--outDir", folder);
  const maker = () => {
    if (name === "page") keepEarlier(join(folder, "assets"), "generated/.made/earlier", bundle);
    else bundle();
    finish?.(folder);
  };
  make(folder, sources.filter(existsSync), maker, JSON.stringify(settings.sort()));
  target.release?.(folder);
}

/**
 * Adds the pictures and sounds, which are loaded later, and stops where the platform would refuse the folder.
 * @param {string} folder
 */
export function completeMiniGame(folder) {
  cpSync("generated/minigame/art", join(folder, "art"), { recursive: true });
  addSounds(folder, ".mp3");
  const files = filesIn(folder).map((file) => ({
    path: relative(folder, file).replaceAll("\\", "/"),
    size: statSync(file).size,
  }));
  const refusals = refusalsOf(files);
  if (refusals.length === 0) return;
  console.error(`The mini game's platform would refuse ${folder}:\n${refusals.join("\n")}`);
  process.exit(1);
}

/**
 * For a page that no server stands behind.
 * @param {string} folder
 */
export function addPicturesAndSounds(folder) {
  const earlier = earlierFiles(EARLIER_PICTURES);
  cpSync("generated/art", join(folder, "art"), {
    recursive: true,
    filter: (file) => !(relative("generated/art", file) in earlier),
  });
  addSounds(folder, ".mp3", ".txt");
}

/** @param {string} folder @param {string[]} endings */
function addSounds(folder, ...endings) {
  const files = filesIn("sound").filter((file) => endings.includes(extname(file)));
  for (const file of files) cpSync(file, join(folder, file));
}

/**
 * Skipped while the result stands, and its sources and settings are what they were.
 * @param {string} result
 * @param {string[]} sources
 * @param {() => void} maker
 */
function make(result, sources, maker, settings = "") {
  const note = `generated/.made/${basename(result)}`;
  const state = digest(sources) + settings;
  if (existsSync(result) && existsSync(note) && readFileSync(note, "utf8") === state) return;
  // What is begun and not ended is begun anew the next time.
  rmSync(note, { force: true });
  maker();
  mkdirSync("generated/.made", { recursive: true });
  writeFileSync(note, state);
}

/** @param {string[]} sources */
function digest(sources) {
  const hash = createHash("sha256");
  for (const file of sources.flatMap(filesIn)) hash.update(file).update(readFileSync(file));
  return hash.digest("hex");
}

/** @param {string} path @returns {string[]} */
export function filesIn(path) {
  if (!statSync(path).isDirectory()) return [path];
  const names = readdirSync(path).filter((name) => !name.startsWith("."));
  return names.sort().flatMap((name) => filesIn(join(path, name)));
}

function listSounds() {
  const names = filesIn("sound")
    .filter((file) => file.endsWith(".mp3"))
    .map((file) => file.replaceAll("\\", "/").slice("sound/".length, -".mp3".length));
  const list = JSON.stringify(names, null, 2);
  writeFileSync(
    "generated/sounds.ts",
    `/** Clips by their names; each is served as sound/<name>.mp3. */
export const sounds = ${list} as const;

export type SoundName = (typeof sounds)[number];
`,
  );
}

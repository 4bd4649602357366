import { existsSync, readdirSync, readFileSync } from "node:fs";
import type { Plugin } from "vite";
import { draw } from "../server/http/drawings.ts";
import { shareCards } from "../server/pictures/cards.ts";
import { packageOf } from "../src/platform/minigame/packageOf.ts";

/** A wx is there wherever mini games run. */
const START = `if (typeof wx === "object") require("./code/minigame.js");
else console.error("wx is missing: open this folder in the mini game's developer tools");
`;

/** Only who reports players that came by an ad has it. */
const START_WITH_SDK = `require("./attribution.js");\n${START}`;

/** Makes the built code a mini game, all but its pictures and sounds. */
export function miniGameFolder(): Plugin {
  let settings: Record<string, string>;
  return {
    name: "mini-game-folder",
    configResolved({ env, logger }) {
      settings = env;
      const unnamed = serversOf(env).filter((name) => !env[name]);
      if (unnamed.length === 0) return;
      logger.warn(`The mini game finds only the server of "npm start": set ${unnamed.join(", ")}`);
    },
    async generateBundle() {
      const add = (fileName: string, source: string | Buffer) =>
        this.emitFile({ type: "asset", fileName, source });
      const addRecord = (fileName: string, record: object) => add(fileName, JSON.stringify(record, null, 2));
      const subpackages = rootsOfPackages().map((root) => ({ name: packageOf(root), root }));
      add("game.js", existsSync("minigame/attribution.js") ? START_WITH_SDK : START);
      add("texture/share/match.png", await draw(shareCards.match));
      addRecord("game.json", { deviceOrientation: "landscape", subpackages });
      addRecord("project.config.json", projectOf(settings));
      for (const { root } of subpackages) add(`${root}game.js`, "// There are only files here.\n");
      addRecord("sound/licences.json", licencesOfSounds());
    },
  };
}

/** No page tells the mini game where its servers are. */
const serversOf = ({ VITE_TEST_MODE }: Record<string, string>) =>
  ["GAME", "WEB", "API", "RESOURCE"].map(
    (name) => `VITE_${VITE_TEST_MODE === "on" ? "TEST_" : ""}${name}_SERVER`,
  );

const rootsOfPackages = () => [
  ...readdirSync("generated/minigame/art").map((atlas) => `art/${atlas}/`),
  "sound/",
];

/** They go with the sounds. The platform may not take them as plain texts. */
function licencesOfSounds() {
  const texts = readdirSync("sound").filter((name) => name.endsWith(".txt"));
  return Object.fromEntries(texts.map((name) => [name, readFileSync(`sound/${name}`, "utf8")]));
}

/** The developer tools take all files, and as they are. */
const projectOf = ({ VITE_WX_APPID }: Record<string, string>) => ({
  projectname: "guandan",
  compileType: "game",
  appid: VITE_WX_APPID || `wx${"0".repeat(16)}`,
  setting: {
    es6: false,
    minified: false,
    urlCheck: false,
    ignoreDevUnusedFiles: false,
    ignoreUploadUnusedFiles: false,
  },
});

import { extname } from "node:path";

/** Those that the game has. The platform takes some sixty more, which its manual lists under 代码包. */
const KINDS = [".js", ".json", ".png", ".jpg", ".jpeg", ".gif", ".svg", ".mp3", ".m4a", ".ogg", ".bin"];

const MOST_MB = 20;
const MOST_START_MB = 4;

/** What is loaded later. */
const LATER = /^(art|sound)\//;

/**
 * Why the platform would not take these files as a mini game.
 * @param {{ path: string, size: number }[]} files
 */
export function refusalsOf(files) {
  const foreign = files.filter(({ path }) => !KINDS.includes(extname(path)));
  const start = files.filter(({ path }) => !LATER.test(path));
  return [
    ...foreign.map(({ path }) => `${path} is of a kind that it does not take`),
    ...tooMuch("The start", start, MOST_START_MB),
    ...tooMuch("All of it", files, MOST_MB),
  ];
}

/** @param {string} what @param {{ size: number }[]} files @param {number} most */
function tooMuch(what, files, most) {
  const megabytes = files.reduce((sum, { size }) => sum + size, 0) / 1024 ** 2;
  return megabytes > most ? [`${what} has ${megabytes.toFixed(1)} MB, and ${most} are allowed`] : [];
}

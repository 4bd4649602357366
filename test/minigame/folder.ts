import { toServer } from "./web";

type Code = (require: (path: string) => object, module: { exports: object }, exports: object) => void;

/** All code of the built folder by its paths: `build.ts` writes them down like that. */
declare const files: Record<string, Code>;
declare function importScripts(path: string): void;

const { Blob, OffscreenCanvas, URL, createImageBitmap, fetch, location } = globalThis;

const FOLDER = new URL("/minigame/", location.href);

importScripts(`${FOLDER}files.js`);
const code = files;
const modules = new Map<string, { exports: object }>();
/** Only the start package is there from the beginning. */
const openRoots: string[] = [];

/** As the file at a path sees it. */
export const requireFrom = (from: string) => (path: string) =>
  run(new URL(path, `file:///${from}`).pathname.slice(1));

function run(path: string): object {
  const known = modules.get(path);
  if (known) return known.exports;
  if (!code[path]) throw new Error(`The mini game has no ${path}`);
  const module = { exports: {} };
  modules.set(path, module);
  code[path](requireFrom(path), module, module.exports);
  return module.exports;
}

export async function loadPackage(name: string) {
  const { subpackages } = await (await fetch(new URL("game.json", FOLDER))).json();
  const { root } = subpackages.find((some: { name: string }) => some.name === name);
  run(`${root}game.js`);
  openRoots.push(root);
  return {};
}

/** Only from packages that have been loaded. */
export async function readFile(path: string): Promise<ArrayBuffer> {
  const isThere = openRoots.some((root) => path.startsWith(root));
  const answer = isThere ? await fetch(new URL(path, FOLDER)) : undefined;
  if (!answer?.ok) throw new Error(`There is no ${path}`);
  return answer.arrayBuffer();
}

/** Can be drawn as it is, since it is a canvas. */
export class Picture extends OffscreenCanvas {
  onload: (() => void) | null = null;
  onerror: ((error: unknown) => void) | null = null;

  set src(path: string) {
    this.#open(path).then(
      () => this.onload?.(),
      (error) => this.onerror?.(error),
    );
  }

  async #open(path: string) {
    const isOnWeb = /^https?:/.test(path);
    const bytes = isOnWeb ? await (await fetch(toServer(path))).arrayBuffer() : await readFile(path);
    const bitmap = await createImageBitmap(new Blob([bytes]));
    Object.assign(this, { width: bitmap.width, height: bitmap.height });
    this.getContext("2d")!.drawImage(bitmap, 0, 0);
  }
}

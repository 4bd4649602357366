import { bundles, type Node } from "../../src/engine";
import { device } from "../../src/engine/device";
import { type Fault, faultsIn } from "./faults";
import { find, isOnTarget, pointOf } from "./find";
import { frameAfter } from "./frameAfter";
import { figures, look, type View } from "./seen";

/** Between two looks that tell what moves. */
const MOMENT_MS = 150;
/** A screen that does not come to rest by then is judged as it is. */
const PATIENCE_MS = 3000;

const moment = () => frameAfter(MOMENT_MS);

let hasMet = true;

/** What tests and the tour ask of the game. */
export const eyes = {
  isShown: (path: string) => !!find(path)?.activeInHierarchy,
  pointOf,
  /** To be told of each touch before the game is: something may have come over the node since its place was asked. */
  noteTouch() {
    hasMet = isOnTarget();
  },
  /** Whether the last touch met the node whose place had been asked. */
  hasMet: () => hasMet,

  /** Resolves once nothing new appears, goes or moves, except for what always does. */
  async rest() {
    const end = device.now() + PATIENCE_MS;
    let before = figures();
    while (device.now() < end) {
      await moment();
      const now = figures();
      if (now.size === before.size && [...now].every(([node, figure]) => before.get(node) === figure)) return;
      before = now;
    }
  },

  /** All that can be opened, by their places in the catalogue. */
  screens: () => bundles.get("Prefab")?.paths ?? [],

  /** What falls short, without what is moving just now. */
  async judge(): Promise<Fault[]> {
    const before = figures();
    await moment();
    const now = figures();
    const rests = ({ node }: { node: Node }) => before.get(node) === now.get(node);
    const { texts, targets, solids }: View = look();
    return faultsIn({
      texts: texts.filter(rests),
      targets: targets.filter(rests),
      solids: solids.filter(rests),
    });
  },
};

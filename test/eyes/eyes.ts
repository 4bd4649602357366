import { bundles, clock, Digits, Label, type Node } from "../../src/engine";
import { falseEndings } from "./endings";
import { type Fault, faultsIn, touches } from "./faults";
import { find, isOnTarget, pointOf } from "./find";
import { hurry, moment, pass, stand, untilAnswered } from "./pace";
import { paleIn } from "./pale";
import { takePhotos } from "./photos";
import { figures, look } from "./seen";

/** Between two looks that tell what moves. */
const MOMENT_MS = 150;
/** A screen that does not come to rest by then is judged as it is. */
const PATIENCE_MS = 3000;

/** What is on its way while these stand there, unless it takes too long. */
const LOADING = ["LoadingLayer", "FlashLoading"];
const MOST_LOOKS = 30;

/** What has never come to rest. */
const restless = new WeakSet<Node>();

let hasMet = true;

/** What tests and the tour ask of the game. */
export const eyes = {
  isShown: (path: string) => !!find(path)?.activeInHierarchy,
  textOf(path: string) {
    const node = find(path);
    return (node?.get(Label) ?? node?.get(Digits))?.text;
  },
  pointOf,
  /** To be told of each touch before the game is: something may have come over the node since its place was asked. */
  noteTouch(isOnGame = true) {
    hasMet = isOnGame && isOnTarget();
  },
  /** Whether the last touch met the node whose place had been asked. */
  hasMet: () => hasMet,

  /** Resolves once nothing new appears, goes or moves, except for what always does. */
  async rest() {
    await untilAnswered();
    for (let looks = 0; looks < MOST_LOOKS && LOADING.some(eyes.isShown); looks++) await untilAnswered();
    const end = clock.now + PATIENCE_MS;
    for (;;) {
      const before = figures();
      await moment(MOMENT_MS);
      const now = figures();
      const moving = [...now.keys()].filter(
        (node) => before.get(node) !== now.get(node) && !restless.has(node),
      );
      if (now.size === before.size && moving.length === 0) return;
      if (clock.now < end) continue;
      for (const node of moving) restless.add(node);
      return;
    }
  },

  /**
   * What falls short, without what is moving just now, and all screens that can be opened, by their places in the
   * catalogue. From then on the game stands still until it is told to go on.
   */
  judge(): { faults: Fault[]; screens: readonly string[] } {
    const before = figures();
    pass(MOMENT_MS / 1000);
    const now = figures();
    stand();
    const rests = ({ node }: { node: Node }) => before.get(node) === now.get(node);
    const { texts, targets, solids, pictures } = look();
    const resting = {
      texts: texts.filter(rests),
      targets: targets.filter(rests),
      solids: solids.filter(rests),
      pictures,
    };
    const passing = pictures.filter((picture) => !rests(picture));
    const clear = resting.texts.filter((text) => !passing.some((picture) => touches(picture, text)));
    const pale = paleIn({ ...resting, texts: clear }, takePhotos(texts));
    const faults = [...faultsIn(resting), ...pale, ...falseEndings()];
    return { faults, screens: bundles.get("Prefab")?.paths ?? [] };
  },

  /** What can't be tapped, since the device has a button of its own over it. */
  taken: () =>
    faultsIn(look())
      .filter(({ kind }) => kind === "taken")
      .map(({ node }) => node),

  goOn: hurry,
  pass,
};

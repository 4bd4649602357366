import { clock, type Node } from "../../engine";
import { kl } from "../kl";
import { EPopNodeName } from "../TypeDefs";

/** Shorter waits show no loading layer. */
const MOMENT_MS = 400;

/** What is being waited for. All of it shares one loading layer. */
export const waiting = new Set<Promise<unknown>>();
let layer: Promise<Node | undefined> | undefined;

/** Covers the screen while something takes longer than a moment. */
export async function coverWhile<T>(work: Promise<T>, text?: string): Promise<T> {
  waiting.add(work);
  const timer = clock.after(MOMENT_MS, () => cover(text));
  try {
    return await work;
  } finally {
    timer.cancel();
    waiting.delete(work);
    if (waiting.size === 0) uncover();
  }
}

function cover(text?: string) {
  const pop = kl.POPLAYER_MGR;
  if (!pop?.findPopNodeByName(EPopNodeName.LoadingLayer)) layer = pop?.showLoadingLayer({ text });
}

/** Takes away no layer but its own, even if that has yet to come. */
function uncover() {
  layer?.then((node) => node?.destroy());
  layer = undefined;
}

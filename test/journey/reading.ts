import { type Fault, faultsAtAGlance } from "../eyes/faults";
import { isMeant } from "../eyes/meant";
import { look } from "../eyes/seen";
import { withLoads } from "./loading";
import type { World } from "./World";

/** What keeps him from reading or tapping something. Whether it is large and dark enough is for the tour to tell. */
const HIDDEN = ["overlap", "cut", "covered", "off", "taken"];
/** News go by themselves. Nobody ever writes here, and so the box over a team's name stays open. */
const PASSING = / lies under (.*\/edit$|.*Toast|GameTask)/;
/** What moves or has been played may lie over the rest for so long. */
const PATIENCE_S = 4;
const LOOK_S = 0.5;

/** A look at all that the screen shows. Whatever is hidden has to come to light by itself. */
export async function readAll(world: World) {
  const patience = withLoads(PATIENCE_S);
  let hidden = hiddenNow();
  for (let waited = 0; hidden.length > 0 && waited < patience; waited += LOOK_S) {
    await world.live(LOOK_S);
    hidden = hiddenNow().filter((fault) => hidden.some((before) => isSame(before, fault)));
  }
  if (hidden.length > 0)
    throw new Error(`He can't read or reach it all:\n${hidden.map(wordsFor).join("\n")}\n\n${world.story}`);
}

const hiddenNow = () =>
  faultsAtAGlance(look()).filter((fault) => {
    const words = wordsFor(fault);
    return HIDDEN.includes(fault.kind) && !isMeant(words) && !PASSING.test(words);
  });

/** A text may go on counting meanwhile. */
const isSame = (one: Fault, other: Fault) => one.kind === other.kind && one.node === other.node;

const wordsFor = ({ kind, node, detail }: Fault) => `${kind} ${node}: ${detail}`;

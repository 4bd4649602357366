import { type Box, Button, EditBox, Mask, type Node, type Size, Sprite, stage } from "../../engine";
import { reachOf } from "../../engine/hit";
import { grow, overlap } from "../../engine/space";
import { TextDisplay } from "../../engine/text/TextDisplay";

/** Something that the player may want to see, and how bad it is to cover a part of it. */
interface Sight {
  box: Box;
  weight: number;
}

/** Titles and what can be tapped, beside other texts and cards. */
const DEAR = 5;
const AIR = 8;
/** The letters of titles stand on a band. */
const BAND = 28;

/** From one height to the next that is tried. */
const STEP = 6;
/** A place that is lower by so much is as bad as one that covers this part of it in texts. */
const LOWER = 0.03;

/** Whether a picture fills the screen, but for parts of a pixel, and so hides or darkens all that is drawn before it. */
export function isCurtain({ node, picture }: Sprite) {
  const { width, height } = node.worldBox;
  return !!picture && node.activeInHierarchy && width > stage.width - 1 && height > stage.height - 1;
}

/** What there is to see of these nodes, the last of which is in front. */
export function sightsOn(roots: readonly Node[]): Sight[] {
  let sights: Sight[] = [];

  function visit(node: Node, window: Box) {
    if (!node.active) return;
    const sprite = node.get(Sprite);
    if (sprite && isCurtain(sprite)) sights = [];
    const sight = sightOf(node);
    if (sight) sights.push({ ...sight, box: overlap(sight.box, window) });
    for (const child of node.children) visit(child, node.get(Mask) ? overlap(node.worldBox, window) : window);
  }

  for (const root of roots) visit(root, stage.worldBox);
  return sights;
}

function sightOf(node: Node): Sight | undefined {
  const letters = node.get(TextDisplay)?.inkBox;
  if (node.name === "title") {
    return { box: letters ? grow(letters, BAND) : grow(node.worldBox, AIR), weight: DEAR };
  }
  if (node.get(Button) || node.get(EditBox)) return { box: grow(reachOf(node), AIR), weight: DEAR };
  const isCard = node.get(Sprite)?.picture?.startsWith("cards/");
  return letters || isCard ? { box: letters ?? node.worldBox, weight: 1 } : undefined;
}

/**
 * How far below the screen's upper edge something of this size covers the least, when it stands in the middle and no
 * higher than `from`.
 */
export function clearTop(sights: readonly Sight[], { width, height }: Size, from: number): number {
  const x = (stage.width - width) / 2;
  let best = { top: from, cost: Number.POSITIVE_INFINITY };
  for (let top = from; top + height <= stage.height; top += STEP) {
    const place = { x, y: stage.height - top - height, width, height };
    let cost = LOWER * width * top;
    for (const { box, weight } of sights) cost += weight * area(overlap(box, place));
    if (cost < best.cost) best = { top, cost };
  }
  return best.top;
}

const area = ({ width, height }: Size) => width * height;

import { type Node, ScrollView, stage } from "../../src/engine";
import { type Fault, pathOf } from "./faults";

/** So much of what a list cuts off tells that it goes on. */
const TELLING = 8;

/** Lists that seem to be over where only their room ends: nothing lies across the edge, and more follows. */
export const falseEndings = (root = stage): Fault[] =>
  root.inChildren(ScrollView).flatMap((list) => {
    if (!list.node.activeInHierarchy) return [];
    const { offset, view, content, vertical } = list;
    const edge = vertical ? offset.y + view.height : offset.x + view.width;
    const parts = content.children.filter(({ active }) => active).map((part) => spanOf(part, vertical));
    const isOver = !parts.some(([from]) => from > edge - TELLING);
    const isCut = parts.some(([from, to]) => from <= edge - TELLING && to > edge + 1);
    return isOver || isCut
      ? []
      : [{ kind: "ending", node: pathOf(list.node), detail: "hides that it goes on" }];
  });

/** From where to where it lies in its list. */
function spanOf({ x, y, width, height, anchorX, anchorY, scale }: Node, isDown: boolean) {
  const [size, start] = isDown
    ? [height * scale, -y - (1 - anchorY) * height * scale]
    : [width * scale, x - anchorX * width * scale];
  return [start, start + size] as const;
}

import type { Box, Size } from "../../engine";

/**
 * What is left of a screen around holes, in boxes that never overlap: a band for each height at which a hole begins or
 * ends. Everything counts from the screen's middle.
 */
export function around(holes: readonly Box[], { width, height }: Size): Box[] {
  const edges = [-height / 2, height / 2, ...holes.flatMap(({ y, height }) => [y, y + height])];
  const levels = [...new Set(edges)].sort((a, b) => a - b);
  return levels.slice(1).flatMap((top, i) => {
    const y = levels[i]!;
    const middle = (y + top) / 2;
    const crossed = holes.filter((hole) => hole.y <= middle && middle <= hole.y + hole.height);
    return besides(crossed, width).map(([x, end]) => ({ x, y, width: end - x, height: top - y }));
  });
}

/** The gaps between holes, from left to right. One hole may lie inside another. */
function besides(holes: readonly Box[], width: number): [from: number, to: number][] {
  const gaps: [number, number][] = [];
  let from = -width / 2;
  for (const { x, width } of holes.toSorted((a, b) => a.x - b.x)) {
    if (x > from) gaps.push([from, x]);
    from = Math.max(from, x + width);
  }
  if (from < width / 2) gaps.push([from, width / 2]);
  return gaps;
}

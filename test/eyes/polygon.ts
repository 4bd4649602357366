import type { Box, Point } from "../../src/engine";

/** The corners of a convex shape, one after the other. */
export type Polygon = readonly Point[];

const AXES = ["x", "y"] as const;
const SIDES = [1, -1] as const;

/** What of a shape lies in a box; no corners when there is nothing. */
export function clip(shape: Polygon, box: Box): Polygon {
  const ends = { x: [box.x + box.width, -box.x], y: [box.y + box.height, -box.y] };
  let left = shape;
  for (const axis of AXES) {
    for (const [i, side] of SIDES.entries()) left = cut(left, (point) => ends[axis][i]! - side * point[axis]);
  }
  return left;
}

/** Keeps the side on which the distance is not below zero. */
function cut(shape: Polygon, distance: (point: Point) => number): Polygon {
  if (shape.every((point) => distance(point) >= 0)) return shape;
  return shape.flatMap((to, i) => {
    const from = shape.at(i - 1)!;
    const [before, after] = [distance(from), distance(to)];
    const kept = after >= 0 ? [to] : [];
    if (before >= 0 === after >= 0) return kept;
    const part = before / (before - after);
    return [{ x: from.x + part * (to.x - from.x), y: from.y + part * (to.y - from.y) }, ...kept];
  });
}

/** How far two shapes reach into each other; not above zero while they are apart. */
export function depth(a: Polygon, b: Polygon): number {
  if (a.length === 0 || b.length === 0) return 0;
  let least = Number.POSITIVE_INFINITY;
  for (const normal of [...normals(a), ...normals(b)]) {
    const [fromA, toA] = extent(a, normal);
    const [fromB, toB] = extent(b, normal);
    least = Math.min(least, Math.min(toA, toB) - Math.max(fromA, fromB));
    if (least <= 0) break;
  }
  return least;
}

function normals(shape: Polygon): Point[] {
  return shape.flatMap((to, i) => {
    const from = shape.at(i - 1)!;
    const length = Math.hypot(to.x - from.x, to.y - from.y);
    return length > 0 ? [{ x: (to.y - from.y) / length, y: (from.x - to.x) / length }] : [];
  });
}

function extent(shape: Polygon, axis: Point): [from: number, to: number] {
  const places = shape.map(({ x, y }) => x * axis.x + y * axis.y);
  return [Math.min(...places), Math.max(...places)];
}

export function area(shape: Polygon): number {
  const twice = shape.reduce((sum, to, i) => {
    const from = shape.at(i - 1)!;
    return sum + from.x * to.y - to.x * from.y;
  }, 0);
  return Math.abs(twice) / 2;
}

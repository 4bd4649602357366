type Point = readonly [time: number, value: number];

/** The value at a time, and how it changes from there to the next key. */
export interface Key {
  /** In seconds. */
  time: number;
  value: number;
  /** Stays, or takes the way of a Bézier curve between these two points. Otherwise it goes straight. */
  way?: "stays" | readonly [Point, Point];
}

/** Halvings that find a moment within a thousandth of a way. */
const STEPS = 10;

/** Before the first key and after the last one nothing moves. */
export function valueAt(keys: readonly Key[], time: number): number {
  const next = keys.findIndex((key) => key.time > time);
  const from = keys.at(next === -1 ? -1 : Math.max(0, next - 1))!;
  const to = keys[next];
  if (!to || from === to || from.way === "stays") return from.value;
  if (!from.way) return from.value + ((to.value - from.value) * (time - from.time)) / (to.time - from.time);
  const [first, second] = from.way;
  const at = (t: number, coordinate: 0 | 1, start: number, end: number) =>
    (1 - t) ** 3 * start +
    3 * (1 - t) ** 2 * t * first[coordinate] +
    3 * (1 - t) * t ** 2 * second[coordinate] +
    t ** 3 * end;
  let [low, high] = [0, 1];
  for (let step = 0; step < STEPS; step++) {
    const middle = (low + high) / 2;
    if (at(middle, 0, from.time, to.time) < time) low = middle;
    else high = middle;
  }
  return at((low + high) / 2, 1, from.value, to.value);
}

/**
 * The way from a key to the next one by the points of a curve, x and y in turn, as fractions of the way. After each two
 * points that bend it comes one that it passes.
 */
export function bent(from: Key, to: Key, curve: readonly number[]): Key[] {
  const along = (start: number, end: number, fraction = 1) => start + fraction * (end - start);
  const point = (index: number): Point => [
    along(from.time, to.time, curve[2 * index]),
    along(from.value, to.value, curve[2 * index + 1]),
  ];
  const stretches = Math.floor(curve.length / 6) + 1;
  return Array.from({ length: stretches }, (_, i) => {
    const [time, value] = i === 0 ? [from.time, from.value] : point(3 * i - 1);
    return { time, value, way: [point(3 * i), point(3 * i + 1)] };
  });
}

const ROUNDS = 4;

/** Where the light stops that has made so many steps (-1 before the first): some rounds further, on the prize. */
export function lastStep(step: number, prize: number, count: number): number {
  const start = step < 0 ? 0 : (Math.floor(step / count) + 1) * count;
  return start + ROUNDS * count + prize;
}

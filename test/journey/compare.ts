import type { World } from "./World";

/** Tells what is wrong, if anything is: what the player sees, and what the server has. */
export type Truth = (world: World) => string | undefined;

export function compare(seen: unknown, real: unknown): string | undefined {
  const [his, its] = [seen, real].map((side) => JSON.stringify(side));
  return his === its ? undefined : `he sees ${his}, the server has ${its}`;
}

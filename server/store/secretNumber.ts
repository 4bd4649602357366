import { randomInt } from "node:crypto";
import type { Store } from "./Store";

const CHANCES = 2 ** 20;

/** Later ones are higher, as with `nextNumber`, but nobody finds the others by counting. */
export const secretNumber = (store: Store, name: string): number =>
  store.nextNumber(name) * CHANCES + randomInt(CHANCES);

/** Which one it is among those of its name, from 1 on. */
export const countIn = (secret: number): number => Math.floor(secret / CHANCES);

/*
 * Numbers the kinds of network and derives the type that admits just these numbers.
 */
import type { Values } from "../../wire/values";

/** Kinds of networks. */
export const ENetType = {
  eUnkown: 0,
  eWifi: 1,
  e2g: 2,
  e3g: 3,
  e4g: 4,
} as const;
export type ENetType = Values<typeof ENetType>;

/*
 * Lists the pictures of a flame by number, typed so that a misspelt name does not compile.
 */
import type { PictureName } from "../../engine";

export const FLAMES: readonly PictureName[] = [
  "table/flame-1",
  "table/flame-2",
  "table/flame-3",
  "table/flame-4",
  "table/flame-5",
  "table/flame-6",
];

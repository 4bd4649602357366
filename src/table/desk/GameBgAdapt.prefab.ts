/*
 * Builds the table's background from the edition's felt and attaches GameBgAdapt, which may
 * replace the picture.
 */
import type { Edition } from "../../core/kit";
import { owned, sprite } from "../../engine";
import { GameBgAdapt } from "./GameBgAdapt";

export function gameBackground(name: string, { felt }: Edition) {
  return owned(GameBgAdapt, sprite(name, felt, { fill: true, fit: "cover" }));
}

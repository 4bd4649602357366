import type { Movement } from "../../../core/widgets/Skeleton";
import type { Ease, Node, PictureName, Size } from "../../../engine";

/** How a part stands, counted from the middle of its effect. */
export type Stance = Partial<
  Pick<Node, "x" | "y" | "scale" | "scaleX" | "scaleY" | "angle" | "opacity" | "anchorX" | "anchorY">
>;

/** Begins so many seconds after the effect, lasts so many, and ends with these numbers. */
export type Move = readonly [at: number, seconds: number, end: Stance, ease?: Ease];

export interface Part {
  /** Several are shown one after the other. A part of parts has none. */
  pictures: readonly PictureName[];
  begin: Stance;
  moves: readonly (Move | Movement)[];
  parts?: readonly Part[];
  /** Unless the picture's own. */
  size?: Size;
  /** Laid over the picture. */
  color?: string;
}

/** An effect as data: what is seen of it, in drawing order, and what else comes with it. All times are seconds. */
export interface Show {
  seconds: number;
  parts: readonly Part[];
  /** It stays on the cards that were played, below their ranks. */
  liesOnCards?: boolean;
  /** It fills the table above the own hand, and is shown as small as this when the own buttons come there. */
  fillsTable?: number;
  /** When the table trembles, and when the phone does. */
  shakes?: readonly number[];
  vibrates?: readonly number[];
  /** Where and when a bomb begins to tell what it does to the stakes. */
  multiple?: { at: number; x: number; y: number };
}

export const part = (picture: PictureName, begin: Stance, ...moves: Part["moves"]): Part => ({
  pictures: [picture],
  begin,
  moves,
});

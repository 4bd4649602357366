/**
 * Turns the fraction of time passed into the fraction of the way covered; the Out and InOut forms
 * are derived from the four In curves.
 */
type Curve = "quad" | "sine" | "expo" | "back";

/** How a movement spreads over its time. */
export type Ease = "linear" | "smoother" | `${Curve}${"In" | "Out" | "InOut"}`;
type Easing = (fraction: number) => number;

const OVERSHOOT = 1.70158;

const curves: Record<Curve, Easing> = {
  quad: (t) => t * t,
  sine: (t) => 1 - Math.cos((t * Math.PI) / 2),
  // 2 ** -10 is not quite 0, so the start is handled apart.
  expo: (t) => (t === 0 ? 0 : 2 ** (10 * (t - 1))),
  // Dips below 0 first: about -0.09 at 0.5.
  back: (t) => t * t * ((OVERSHOOT + 1) * t - OVERSHOOT),
};

const mirrored =
  (ease: Easing): Easing =>
  (t) =>
    1 - ease(1 - t);

/**
 * With quad, 0.25 gives 0.125 and 0.75 gives 0.875.
 */
const halves =
  (ease: Easing): Easing =>
  (t) =>
    t < 0.5 ? ease(2 * t) / 2 : 1 - ease(2 - 2 * t) / 2;

export const easings = {
  linear: (t) => t,
  smoother: (t) => t * t * t * (10 + t * (6 * t - 15)),
  ...Object.fromEntries(
    Object.entries(curves).flatMap(([name, ease]) => [
      [`${name}In`, ease],
      [`${name}Out`, mirrored(ease)],
      [`${name}InOut`, halves(ease)],
    ]),
  ),
} as Record<Ease, Easing>;

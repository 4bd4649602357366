/** How something stands on what carries it: y upwards, degrees anticlockwise. */
export interface Pose {
  x: number;
  y: number;
  angle: number;
  scaleX: number;
  scaleY: number;
}

/** Where the ends of both axes come to lie, and the origin. */
export interface Matrix {
  right: readonly [x: number, y: number];
  up: readonly [x: number, y: number];
  origin: readonly [x: number, y: number];
}

export function matrixOf({ x, y, angle, scaleX, scaleY }: Pose): Matrix {
  const turn = (angle * Math.PI) / 180;
  const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
  return { right: [cos * scaleX, sin * scaleX], up: [-sin * scaleY, cos * scaleY], origin: [x, y] };
}

export function on(carrier: Matrix | undefined, { right, up, origin }: Matrix): Matrix {
  if (!carrier) return { right, up, origin };
  const turned = ([x, y]: readonly [number, number]) =>
    [x * carrier.right[0] + y * carrier.up[0], x * carrier.right[1] + y * carrier.up[1]] as const;
  const [x, y] = turned(origin);
  return { right: turned(right), up: turned(up), origin: [x + carrier.origin[0], y + carrier.origin[1]] };
}

/** A picture can't be slanted, only turned, scaled and mirrored. */
export function poseOf({ right, up, origin: [x, y] }: Matrix): Pose {
  const scaleX = Math.hypot(...right);
  const area = right[0] * up[1] - right[1] * up[0];
  const angle = (Math.atan2(right[1], right[0]) * 180) / Math.PI;
  return { x, y, angle, scaleX, scaleY: scaleX && area / scaleX };
}

/** How far it is from one angle to another the shorter way, in degrees. */
export const shortestTurn = (from: number, to: number) => ((((to - from + 180) % 360) + 360) % 360) - 180;

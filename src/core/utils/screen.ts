import { cornerRoom, DESIGN, type Node, type Point, type Size, visibleSize } from "../../engine";

export interface AdaptScale {
  /** Whether `adaptScale` enlarges things beyond what merely fits. */
  isAdapt: boolean;
  minScale: number;
  adaptScale: number;
}

export function getAspectRatio({ width, height } = visibleSize()): number {
  return Math.fround(width / height);
}

export function getMinScale(screen?: Size): number {
  return Math.min(...ratios(screen));
}

export function getMaxScale(): number {
  return Math.max(...ratios());
}

/** Squarer screens have room above and below, so that parts of the table and the hall may be larger there. */
export function getAdaptScale(screen?: Size): AdaptScale {
  const ratio = getAspectRatio(screen);
  if (ratio >= 1 && ratio < Math.fround(1.34)) return enlarged(1.25, screen);
  return enlarged(ratio >= 1 && ratio < Math.fround(1.8) ? 1.2 : 1, screen);
}

/** The same for the player's own hand. */
export function getMyCardScale(screen?: Size): AdaptScale {
  return enlarged(Math.max(1, 3 - 2 * (getAspectRatio(screen) - 1)), screen);
}

/** Shrinks a screen's body to what the visible area can hold. */
export function adaptNode(node: Node, useMax = false): void {
  node.scale = useMax ? getMaxScale() : getMinScale();
}

/** Shows a background and scales it until it covers the screen. */
export function adaptBg(node: Node | undefined): void {
  if (!node) return;
  const { width, height } = visibleSize();
  node.active = true;
  node.scale = Math.max(width / node.width, height / node.height);
}

/** Squarer screens show more below each other, and less side by side. */
export const isSquare = () => getAspectRatio() < 1.65;

/** The room in which a whole screen is laid out, before `fitLayout` shrinks it as far as it has to. */
export const layoutSize = (): Size => (isSquare() ? { width: 1300, height: 975 } : DESIGN);

export function fitLayout(node: Node, height = visibleSize().height): void {
  node.scale = Math.min(1, visibleSize().width / node.width, height / node.height);
}

/** From the engine's space to that of the platform, whose y counts from the top. */
export function convertToUI({ x, y }: Point): Point {
  const { width, height } = visibleSize();
  return {
    x: Math.round((x * width) / DESIGN.width),
    y: Math.round(((height - y) * height) / DESIGN.height),
  };
}

/** Where phones have their notches. */
const MARGIN = 44;

/**
 * A bar along the upper edge ends at the button that the device may have there, and gets smaller for it. So that what
 * stands at its left end stays away from the screen's edge all the same, it begins a little later.
 */
export function upperBar(width = visibleSize().width, corner = cornerRoom()) {
  const scaleOf = (length: number) => getMinScale({ width: length, height: DESIGN.height });
  const end = width - corner;
  const scale = scaleOf(end);
  return { end, scale, left: MARGIN * (scaleOf(width) - scale) };
}

/** For what closes up on narrower screens: as wide as there is room, between the least that it needs and the most. */
export function widthBetween(least: number, most: number): number {
  return Math.min(most, Math.max(least, visibleSize().width - 2 * MARGIN));
}

export function visibleWidth(): number {
  return Math.min(DESIGN.width, visibleSize().width);
}

function ratios({ width, height } = visibleSize()): [width: number, height: number] {
  return [width / DESIGN.width, height / DESIGN.height];
}

function enlarged(factor: number, screen?: Size): AdaptScale {
  const minScale = getMinScale(screen);
  const adaptScale = minScale * factor;
  return { isAdapt: adaptScale > minScale, minScale, adaptScale };
}

import { DESIGN, type Point, type Size } from "./space";

/** How the game lies in its window: upright phones show it turned, other narrow windows with bars. */
export interface Viewport extends Size {
  readonly left: number;
  readonly top: number;
  /** A quarter clockwise, the picture's top at the window's right edge. */
  readonly turned: boolean;
}

/** Layouts hold down to this ratio. */
const NARROWEST = 4 / 3;

export function viewportIn(window: Size, handheld: boolean): Viewport {
  const turned = handheld && window.height > window.width;
  const width = turned ? window.height : window.width;
  const space = turned ? window.width : window.height;
  const height = Math.min(space, width / NARROWEST);
  const rim = (space - height) / 2;
  return { width, height, turned, left: turned ? window.width - rim : 0, top: turned ? 0 : rim };
}

let current = viewportIn(DESIGN, false);

export function setViewport(viewport: Viewport): void {
  current = viewport;
}

/** The game's point under a point of the window. */
export function fromWindow(x: number, y: number): Point {
  const { left, top, height, turned } = current;
  const right = turned ? y - top : x - left;
  const down = turned ? left - x : y - top;
  const scale = DESIGN.height / height;
  return { x: right * scale, y: DESIGN.height - down * scale };
}

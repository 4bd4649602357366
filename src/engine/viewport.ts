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

/** The game's point under a point of the page, such as pointer events give. */
export function fromPage(clientX: number, clientY: number): Point {
  const { left, top, height, turned } = current;
  const right = turned ? clientY - top : clientX - left;
  const down = turned ? left - clientX : clientY - top;
  const scale = DESIGN.height / height;
  return { x: right * scale, y: DESIGN.height - down * scale };
}

export function styleOf({ left, top, width, height, turned }: Viewport): Partial<CSSStyleDeclaration> {
  return {
    position: "absolute",
    left: `${left}px`,
    top: `${top}px`,
    width: `${width}px`,
    height: `${height}px`,
    transformOrigin: "0 0",
    transform: turned ? "rotate(90deg)" : "",
  };
}

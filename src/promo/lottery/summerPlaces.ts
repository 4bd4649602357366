import type { PlaceBox } from "../../engine";

const EDGE = 44;
const GAP = 14;
const HEIGHT = 476;
const RING = { width: 556, height: 484 };
const WIDEST_SIDE = 460;
/** Below it there is no room on both sides of the ring. */
const NARROW = 1200;

interface SummerPlaces {
  /** What all of it takes. */
  width: number;
  tasks: PlaceBox;
  ring: PlaceBox;
  winners: PlaceBox;
}

/** Tasks on the left of the prizes and winners on their right, or one below the other beside them. */
export function summerPlaces(screenWidth: number): SummerPlaces {
  const room = screenWidth - 2 * EDGE;
  if (screenWidth < NARROW) {
    const side = room - RING.width - GAP;
    return {
      width: room,
      tasks: [0, 0, side, 290],
      winners: [0, 300, side, HEIGHT - 300],
      ring: [side + GAP, -4, RING.width, RING.height],
    };
  }
  const side = Math.min(WIDEST_SIDE, (room - RING.width - 2 * GAP) / 2);
  const width = 2 * (side + GAP) + RING.width;
  return {
    width,
    tasks: [0, 0, side, HEIGHT],
    ring: [side + GAP, -4, RING.width, RING.height],
    winners: [width - side, 0, side, HEIGHT],
  };
}

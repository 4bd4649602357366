import { isOpen } from "../../src/engine/touch";
import { line } from "../unit/online";
import { move, wayOn } from "../unit/player";
import { ownSeat, type World } from "./World";

export interface Happening {
  /** How often it happens, beside the others. */
  weight: number;
  /** When it can. */
  can?: (world: World) => boolean;
  /** Gives what the diary has to say about it. */
  happen: (world: World) => unknown;
}

/** What can happen to a player. */
export const happenings: Record<string, Happening> = {
  taps: { weight: 60, happen: (world) => world.tapAny() },
  "taps twice": { weight: 5, happen: (world) => world.tapAny(2) },
  waits: { weight: 10, happen: (world) => world.live(10) },
  "plays by the hints": {
    weight: 100,
    can() {
      const seat = ownSeat();
      const way = seat && wayOn(seat);
      return !!way && isOpen(way);
    },
    happen: () => move(ownSeat()!)?.name,
  },

  "the line gets slow": { weight: 1, can: () => line.ms === 0, happen: () => setLine(300) },
  "the line gets fast": { weight: 5, can: () => line.ms > 0, happen: () => setLine(0) },
  "the line breaks": {
    weight: 2,
    async happen(world) {
      const seconds = Math.ceil(12 * world.random());
      world.server.sockets.drop({ stayDown: true });
      await world.live(seconds);
      world.server.sockets.bringUp();
      return `for ${seconds} s`;
    },
  },
  "looks at something else": {
    weight: 2,
    async happen(world) {
      const seconds = Math.ceil(10 ** (3 * world.random()));
      await world.lookAway(seconds);
      return `for ${seconds} s`;
    },
  },
  "opens the game anew": { weight: 1, happen: (world) => world.openApp() },
  "the server restarts": { weight: 1, happen: (world) => world.restart() },
};

function setLine(ms: number) {
  line.ms = ms;
}

import { kl } from "../../src/core/kl";
import { LocalStorageMgr } from "../../src/core/storage/LocalStorageMgr";
import { StorageKeys } from "../../src/core/storage/StorageKeys";
import { DAY_MS } from "../../src/core/utils/dates";
import { isOpen } from "../../src/engine/touch";
import { line } from "../unit/online";
import { move, wayOn } from "../unit/player";
import { ownSeat, type World } from "./World";

/** Of the players. */
const TIME_ZONE_MS = 8 * 60 * 60_000;
const HOUR_S = 60 * 60;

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
    happen: (world) => move(ownSeat()!, (button) => world.tap(button))?.name,
  },

  "a friend": { weight: 40, happen: (world) => world.during(world.friend.act(world.player)) },
  "types the friend's room": {
    weight: 200,
    can: ({ friend }) => !!friend.room && !!keypad(),
    async happen(world) {
      for (const digit of `${world.friend.room!.no}`) {
        const key = keypad()?.find(`body/${digit}`);
        if (key) world.tap(key);
        await world.live(0.4);
      }
    },
  },
  "follows the friend's link": {
    weight: 3,
    can: ({ friend }) => !!friend.room,
    happen(world) {
      const options = { query: { roomNo: `${world.friend.room!.no}` } };
      LocalStorageMgr.setItem(StorageKeys.Global.enter_options, JSON.stringify(options));
      return world.openApp();
    },
  },

  "sleeps until shortly before midnight": {
    weight: 0.5,
    can: () => secondsLeftToday() > HOUR_S,
    happen: (world) => world.lookAway(secondsLeftToday() - 30),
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

const keypad = () => kl.POPLAYER_MGR?.findPopNodeByName("input_password");

const secondsLeftToday = () => (DAY_MS - ((Date.now() + TIME_ZONE_MS) % DAY_MS)) / 1000;

function setLine(ms: number) {
  line.ms = ms;
}

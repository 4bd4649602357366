/*
 * Holds the table of things that can befall a player, from taps and typed digits to a broken line,
 * a slow download or a restarted server, and the helpers that other tables build on. An entry has
 * a weight, an optional condition and an act whose result goes into the diary. Conditions are read
 * from the client's global state, the server and the shared `line` and `loading` objects, which
 * some acts change for whatever comes later. Chance comes from `world.random`, so that a seed can
 * repeat a journey.
 */
import { TestClient } from "../../server/TestClient";
import { kl } from "../../src/core/kl";
import { LocalStorageMgr } from "../../src/core/storage/LocalStorageMgr";
import { StorageKeys } from "../../src/core/storage/StorageKeys";
import { DAY_MS } from "../../src/core/utils/dates";
import { scenes } from "../../src/engine";
import { isOpen } from "../../src/engine/touch";
import { line } from "../unit/online";
import { move, wayOn } from "../unit/player";
import { hurry, loading } from "./loading";
import { nameOf, ownSeat, type World } from "./World";

/** Of the players. */
const TIME_ZONE_MS = 8 * 60 * 60_000;
const HOUR_S = 60 * 60;

/**
 * A popup over the hall counts as being elsewhere, so happenings that need the hall wait until it
 * is closed.
 */
export const isInHall = () => scenes.current === "HallScene" && !kl.POPLAYER_MGR?.getCurPopNode();
const isAtTable = () => scenes.current === "GameScene" || !!kl.POPLAYER_MGR?.findPopNodeByName("WatchUI");

export interface Happening {
  /** How often it happens, beside the others. */
  weight: number;
  /** When it can. */
  can?: (world: World) => boolean;
  /** Gives what the diary has to say about it. */
  happen: (world: World) => unknown;
}

/** For a moment. */
async function changeDevice(world: World) {
  const { userID: userId, pwd: password } = kl.DATACENTER.USER_DATA;
  const other = Object.assign(new TestClient(world.server), { userId, password });
  const logIn = async () => {
    await other.open();
    await other.shakeHands();
    await other.logIn();
  };
  // The order matters: the second login has to be through, and two seconds gone, before `player`
  // is read from the world. The other device is closed ahead of the check, so that it is not left
  // connected when the error is thrown.
  await world.during(logIn());
  await world.live(2);
  const { player } = world;
  other.close();
  if (player) throw new Error("He is thrown out there by the device that he has left");
}

const keypad = () => kl.POPLAYER_MGR?.findPopNodeByName("InputPassword");

/** On the keypad, if he sees one and knows them. */
export const types = (digits: (world: World) => string | number | undefined): Happening => ({
  weight: 200,
  // No number to type, or no keypad, rules this out, so `happen` can count on both at its start.
  can: (world) => !!keypad() && !!digits(world),
  async happen(world) {
    // One tap for each character: a room number of six digits takes six taps and 2.4 seconds. The
    // keypad is looked up anew each time, as it may close in between. A key that is not found is
    // passed over.
    for (const digit of `${digits(world)}`) {
      const key = keypad()?.find(`body/${digit}`);
      if (key) world.tap(key);
      await world.live(0.4);
    }
  },
});

/** What can happen to a player. */
export const happenings: Record<string, Happening> = {
  taps: { weight: 60, happen: (world) => world.tapAny() },
  "taps twice": { weight: 5, happen: (world) => world.tapAny(2) },
  waits: { weight: 10, happen: (world) => world.live(10) },
  "plays by the hints": {
    weight: 100,
    // Having a move is not enough: its button must also be open to touch, or the tap would not
    // reach it.
    can() {
      const seat = ownSeat();
      const way = seat && wayOn(seat);
      return !!way && isOpen(way);
    },
    happen: (world) => move(ownSeat()!, (button) => world.tap(button))?.name,
  },

  "a friend": { weight: 40, happen: (world) => world.during(world.friend.act(world.player)) },
  "types the friend's room": types(({ friend }) => friend.room?.no),
  "follows the friend's link": {
    weight: 10,
    can: ({ friend }) => !!friend.room && scenes.current === "HallScene",
    happen(world) {
      const options = { scene: 1007, query: { roomNo: `${world.friend.room!.no}` } };
      // Stored before the app is opened, so that the new start finds the link's options there.
      LocalStorageMgr.setItem(StorageKeys.Global.enter_options, JSON.stringify(options));
      return world.openApp();
    },
  },

  "waits for his match": {
    weight: 20,
    can: (world) => !!secondsToMatch(world),
    // One second more than is left, so that the wait ends after the beginning and not right before
    // it.
    happen: (world) => world.live(secondsToMatch(world)! + 1),
  },
  "goes home": { weight: 2, can: isAtTable, happen: goHome },

  "sleeps until shortly before midnight": {
    weight: 0.5,
    can: () => secondsLeftToday() > HOUR_S,
    // At 20:00 there are 14400 seconds left, so he looks away for 14370 and is back for the change
    // of day.
    happen: (world) => world.lookAway(secondsLeftToday() - 30),
  },
  "the line gets slow": { weight: 1, can: () => line.ms === 0, happen: () => setLine(300) },
  "the line gets fast": { weight: 5, can: () => line.ms > 0, happen: () => setLine(0) },
  "code and pictures come late": {
    weight: 1,
    can: () => loading.ms === 0,
    happen({ random }) {
      // The exponent is what is drawn, so short delays are as likely as long ones: 0 gives 100 ms,
      // 0.5 gives 563 ms, and close to 1 it is about 3.2 s.
      loading.ms = Math.ceil(10 ** (2 + 1.5 * random()));
      return `by ${loading.ms} ms`;
    },
  },
  "code and pictures come at once": {
    weight: 5,
    can: () => loading.ms > 0,
    happen: hurry,
  },
  "the next picture or code gets lost": {
    weight: 1,
    happen() {
      // This stays set until something is loaded. `arrive` then clears it and fails that one load.
      loading.isBroken = true;
    },
  },
  "the line breaks": {
    weight: 2,
    async happen(world) {
      const seconds = Math.ceil(12 * world.random());
      // The sockets are kept down for the whole wait, up to 12 seconds, and he can't connect again
      // before `bringUp`.
      world.server.sockets.drop({ stayDown: true });
      await world.live(seconds);
      world.server.sockets.bringUp();
      return `for ${seconds} s`;
    },
  },
  "looks at something else": {
    weight: 2,
    async happen(world) {
      // From 1 second to 1000, with about half of the absences no longer than 32 seconds.
      const seconds = Math.ceil(10 ** (3 * world.random()));
      await world.lookAway(seconds);
      return `for ${seconds} s`;
    },
  },
  "plays on another device": { weight: 1, can: ({ player }) => !!player, happen: changeDevice },
  "the server forgets him": {
    weight: 1,
    can: ({ player }) => !!player?.channel,
    happen: ({ player, server }) => server.channels.close(player!.channel!),
  },
  "opens the game anew": { weight: 1, happen: (world) => world.openApp() },
  "the server restarts": { weight: 1, happen: (world) => world.restart() },
};

/** Until the next one begins that he has signed up for, if its time is known. */
function secondsToMatch({ player, server }: World): number | undefined {
  const matches = player ? server.matches.concerning([player.id]) : [];
  const begins = matches.flatMap(({ stage, begins }) => (stage === "gathers" && begins ? [begins] : []));
  // Of several matches the earliest counts. With none, `Math.min` gives Infinity, which fails the
  // test for less than an hour below and so ends as undefined, as does a time that has passed.
  const seconds = (Math.min(...begins) - server.clock.now()) / 1000;
  return seconds > 0 && seconds < HOUR_S ? seconds : undefined;
}

/** Where a player taps who wants to go: the ways out, what he has to confirm, and the menu that holds one. */
const WAYS_HOME = [
  "离开",
  "退赛",
  "退出",
  "btn_leave",
  "btn_exit",
  "btn_back",
  "btn_close",
  "确定",
  "btnMenu",
];
const MOST_TAPS = 60;
/** Where that leads round in a circle, something else may lead out of it. */
const STUBBORNNESS = 0.8;

/** There is a way from every table. */
async function goHome(world: World): Promise<string> {
  const taps: string[] = [];
  while (isAtTable()) {
    // Tested before the tap, so he gives up after 61 taps, and the error lists them all.
    if (taps.length > MOST_TAPS) throw new Error(`No way leads to the hall:\n${taps.join("\n")}`);
    const targets = world.targets().map((node) => ({ node, name: nameOf(node) }));
    // The order of `WAYS_HOME` decides, not that of the targets: a name containing "离开" wins over
    // a "btn_close" found earlier. Part of a name is enough.
    const way = WAYS_HOME.flatMap((wanted) => targets.find(({ name }) => name.includes(wanted)) ?? [])[0];
    taps.push(way && world.random() < STUBBORNNESS ? world.tap(way.node) : world.tapAny());
    await world.live(2);
  }
  return taps.join(", ");
}

/**
 * The shift makes the remainder count from the players' midnight. At their noon, 04:00 UTC, 43200
 * seconds are left.
 */
const secondsLeftToday = () => (DAY_MS - ((Date.now() + TIME_ZONE_MS) % DAY_MS)) / 1000;

function setLine(ms: number) {
  line.ms = ms;
}

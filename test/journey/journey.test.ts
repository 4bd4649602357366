/*
 * Sends a player on random journeys, with the general happenings, among friends and in matches,
 * once for each seed. The fixtures build on one another: the options start the faked clock and, if
 * asked, shorten the matches, and the world then joins server, client settings and seeded chance.
 * What they change in shared objects is put back by their cleanups, so that one journey leaves
 * nothing to the next.
 */
import { describe, vi } from "vitest";
import { seeded } from "../../server/random";
import { settings } from "../../src/core/settings";
import { emptyFolder } from "../folder";
import { test as online } from "../unit/online";
import { amongFriends } from "./amongFriends";
import { inMatches, shortenMatches } from "./inMatches";
import { fetchAll, hurry } from "./loading";
import { travel } from "./travel";
import { World } from "./World";

/** `STEPS=100000 SEED=7` makes journeys of so many steps altogether, from this seed on. With both the same, they are the same. */
const STEPS = Number(process.env.STEPS ?? 100);
const SEED = Number(process.env.SEED ?? 1);
/** Then another player begins anew. */
const LONGEST = 2000;

/** Noon where the players live. */
const BEGINNING = Date.UTC(2027, 0, 2, 4);
/**
 * `setImmediate` is left out on purpose: `hearAll` waits for real turns of the event loop and
 * would hang if it were faked.
 */
const TIMES = ["setTimeout", "clearTimeout", "setInterval", "clearInterval", "Date", "performance"] as const;

const test = online
  .extend("folder", emptyFolder)
  .extend("seed", SEED)
  .extend("hasShortMatches", false)
  .extend("options", ({ folder, seed, hasShortMatches }, { onCleanup }) => {
    if (hasShortMatches) onCleanup(shortenMatches());
    vi.useFakeTimers({ toFake: [...TIMES], now: BEGINNING });
    return { dataFolder: folder, seed, greets: true };
  })
  .extend("world", async ({ server, restart, seed, net: _ }, { onCleanup }) => {
    await fetchAll();
    // Payments and videos are stand-ins.
    const { isTestMode, hasVideos } = settings;
    // The old values were copied out above, because this writes into the shared object itself.
    Object.assign(settings, { isTestMode: true, hasVideos: true });
    onCleanup(() => {
      Object.assign(settings, { isTestMode, hasVideos });
      hurry();
    });
    return new World(server, restart, seeded(seed));
  });

// 100000 steps make 50 seeds of 2000 steps; the default of 100 makes one seed with 100.
for (let seed = SEED; seed < SEED + STEPS / LONGEST; seed++) {
  const steps = Math.min(LONGEST, STEPS);
  describe(`with the seed ${seed}`, () => {
    test.override({ seed });
    // 100 steps get 70 seconds, 2000 get 260.
    const timeout = 60_000 + 100 * steps;
    test(`a player sees what is, ${steps} steps long`, { timeout }, ({ world }) => travel(world, steps));
    test("and so he does among friends", { timeout }, ({ world }) => travel(world, steps, amongFriends));
    describe("and so he does", () => {
      test.override({ hasShortMatches: true });
      test("in matches", { timeout }, ({ world }) => travel(world, steps, inMatches));
    });
  });
}

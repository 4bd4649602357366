import { draw, pick } from "../../server/random";
import { type Happening, happenings } from "./happenings";
import { hurry, withLoads } from "./loading";
import { readAll } from "./reading";
import { truths } from "./truths";
import { type World, whereabouts } from "./World";

/** Who takes so long for a step reads what the screen shows. */
const READING_S = 1.5;
/** After each step one of these passes: some players are in a hurry. */
const MOMENTS_S = [0.05, 0.3, READING_S];
/** What isn't true then may take so much longer. */
const PATIENCE_S = 15;
const LOOK_S = 0.25;

/** Lets things happen to the player, one after the other, and fails as soon as something stays untrue. */
export async function travel(world: World, steps: number, possible = happenings) {
  await world.openApp();
  for (let step = 1; step <= steps; step++) {
    const { name, happen } = next(world, possible);
    const detail = await happen(world);
    const moment = pick(MOMENTS_S, world.random);
    await world.live(moment);
    world.diary.push(`${step}. ${name}${detail ? `: ${detail}` : ""} → ${whereabouts()}`);
    for (const [truth, faultIn] of Object.entries(truths)) {
      const fault = await lasting(world, faultIn);
      if (fault) throw new Error(`It isn't true that ${truth}: ${fault}\n\n${world.story}`);
    }
    if (moment === READING_S) await readAll(world);
  }
  // What still waited for its code would keep the tests after a journey waiting, too.
  hurry();
  await world.live(PATIENCE_S);
}

function next(world: World, happenings: Record<string, Happening>) {
  const possible = Object.entries(happenings).filter(([, { can }]) => !can || can(world));
  const all = possible.reduce((sum, [, { weight }]) => sum + weight, 0);
  return draw(
    possible.map(([name, { weight, happen }]) => ({ name, happen, odds: weight / all })),
    world.random,
  );
}

/** What is on its way may arrive. */
async function lasting(world: World, faultIn: (world: World) => string | undefined) {
  const patience = withLoads(PATIENCE_S);
  let fault = faultIn(world);
  for (let waited = 0; fault && waited < patience; waited += LOOK_S) {
    await world.live(LOOK_S);
    fault = faultIn(world);
  }
  return fault;
}

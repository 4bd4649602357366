import { draw } from "../../server/random";
import { kl } from "../../src/core/kl";
import { scenes } from "../../src/engine";
import { type Happening, happenings } from "./happenings";
import { truths } from "./truths";
import type { World } from "./World";

/** After each step so much time passes, and whatever isn't true then may take so much longer. */
const MOMENT_S = 1.5;
const PATIENCE_S = 15;
const LOOK_S = 0.25;

/** Lets things happen to the player, one after the other, and fails as soon as something stays untrue. */
export async function travel(world: World, steps: number, possible = happenings) {
  await world.openApp();
  for (let step = 1; step <= steps; step++) {
    const { name, happen } = next(world, possible);
    const detail = await happen(world);
    await world.live(MOMENT_S);
    world.diary.push(`${step}. ${name}${detail ? `: ${detail}` : ""} → ${whereabouts()}`);
    for (const [truth, faultIn] of Object.entries(truths)) {
      const fault = await lasting(world, faultIn);
      if (fault)
        throw new Error(`It isn't true that ${truth}: ${fault}\n\n${world.diary.slice(-20).join("\n")}`);
    }
  }
}

/** The scene, and what lies over it. */
function whereabouts(): string {
  const screens = kl.POPLAYER_MGR?.node?.children.filter(({ active }) => active) ?? [];
  return [scenes.current, ...screens.map(({ name }) => name)].join(", ");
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
  let fault = faultIn(world);
  for (let waited = 0; fault && waited < PATIENCE_S; waited += LOOK_S) {
    await world.live(LOOK_S);
    fault = faultIn(world);
  }
  return fault;
}

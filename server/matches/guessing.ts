import { type Outcome, refused } from "../answers/outcome";
import type { Player } from "../players/Player";
import type { Services } from "../Services";

/** Neither passwords nor the numbers of strangers' teams can be found by trying. */
export async function whyNotGuess({ id }: Player, { matches }: Services): Promise<Outcome | undefined> {
  return (await matches.guesses.turn(String(id))) ? undefined : refused("操作过于频繁，请稍后再试");
}

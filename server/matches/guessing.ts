import { type Outcome, tooOften } from "../answers/outcome";
import type { Player } from "../players/Player";
import type { Services } from "../Services";

/** Neither passwords nor the numbers of strangers' teams can be found by trying. */
export async function whyNotGuess({ id }: Player, { matches }: Services): Promise<Outcome | undefined> {
  return (await matches.guesses.turn(String(id))) ? undefined : tooOften;
}

import { type Outcome, tooOften } from "../answers/outcome";
import type { Player } from "../players/Player";
import type { Services } from "../Services";

/** Neither passwords nor the numbers of strangers' teams can be found by trying. */
export function whyNotGuess(player: Player, { matches }: Services): Outcome | undefined {
  return matches.guesses.allows(player) ? undefined : tooOften;
}

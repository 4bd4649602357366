import { statesOf } from "./Stop";

/** A list of players in each state that a list can be in. */
export const stops = statesOf("lists", ["whole", "end", "empty", "failed", "waiting", "moreFailed", "end"]);

import { statesOf } from "./Stop";

/** A table that others play at, fed with what spectators hear. */
export const stops = statesOf("watch", ["dealt", "playing"]);

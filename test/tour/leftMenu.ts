import { statesOf } from "./Stop";

/** What stands at the left of the hall, by what the server lists. */
export const stops = statesOf("leftMenu", ["offers", "others", "many", "unknown"]);

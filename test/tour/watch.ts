import { statesOf } from "./Stop";

/** A table that others play at, fed with what spectators hear. */
export const stops = statesOf("watch", [
  ...["gathering", "dealt", "playing", "turned", "turnedTo", "heaps", "arranged", "doubling"],
  ...[
    "tribute",
    "returning",
    "resisted",
    "relay",
    "match",
    "result",
    "finalResult",
    "twoTables",
    "tableOver",
  ],
]);

import { statesOf } from "./Stop";

/** A match from its start to its end, fed with what the server tells. */
export const stops = statesOf("contest", [
  ...["start", "ownDeal", "dealWon", "roundLost", "nextDeal", "tables", "manyTables", "rest", "lastRound"],
  ...["champion", "second", "unrewarded", "certificate", "cupOfFriends"],
  ...["eliminated", "eliminatedEarly"],
]);

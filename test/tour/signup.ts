import { statesOf } from "./Stop";

/** The way into each kind of match in every state that it can be in, and how players build their own. */
export const stops = statesOf("signup", [
  ...["open", "signed", "full", "far", "video", "videoSpared", "videoLate"],
  ...["prize", "prizeSoon", "pool", "built", "builtMine", "builtClosed"],
  ...["team", "teamShared", "teamFull", "teamAway", "teamLate", "teamClosed"],
  ...["awards", "ticket", "ticketOfTwo", "usedByOne", "used"],
  ...["create", "date", "time", "rounds", "rest"],
]);

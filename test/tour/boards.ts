import { statesOf } from "./Stop";

/** Who has won how much, in one match and in all of a day, a week or a month. */
export const stops = statesOf("boards", [
  ...["day", "week", "month", "custom"],
  ...["ranking", "teams", "points"],
  ...["records", "noRecords", "built"],
]);

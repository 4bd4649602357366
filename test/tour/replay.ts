import { statesOf } from "./Stop";

/** A recorded deal that a viewer steps through, and plays on himself. */
export const stops = statesOf("replay", [
  "dealt",
  "playing",
  "back",
  "duplicate",
  "manual",
  "panel",
  "chosen",
  "played",
  "undone",
  "auto",
  "over",
]);

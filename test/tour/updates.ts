import { statesOf } from "./Stop";

/** How an installed game renews its files, and asks for a newer app. */
export const stops = statesOf("updates", [
  ...["checking", "fetching", "connecting", "offered", "forced", "noAddress"],
  ...["downloading", "done", "failed"],
]);

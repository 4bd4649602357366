import { statesOf } from "./Stop";

/** The lottery: with nothing to draw, with much of everything, and while the light runs. */
export const stops = statesOf("summer", ["quiet", "busy", "drawn"]);

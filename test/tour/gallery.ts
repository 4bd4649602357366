/*
 * One stop in one shape of screen, reached once a canvas is there.
 */
import { type Journey, on } from "./Stop";

export const shape: Journey["shape"] = "20x9";

export const stops = on("gallery", [{ name: "gallery", go: (page) => page.waitForSelector("canvas") }]);

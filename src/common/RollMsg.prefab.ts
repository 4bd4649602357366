/*
 * Builds the news strip for `RollMsg`, which looks up `strip/txt` and takes the mask's width as
 * the room to run through.
 */
import { edition } from "../core/kit";
import { mask, owned, richText, type SizedPlace, sprite } from "../engine";
import { RollMsg } from "./RollMsg";

/** The strip through which the operator's news run, 34 high. */
export function rollMsg(name: string, place: SizedPlace) {
  // The mask leaves 46 at the left for the icon and 16 at the right: a width of 300 gives 238.
  return owned(
    RollMsg,
    sprite(name, "hall/label", place, [
      mask("strip", { box: [46, 0, place.box[2] - 62, 34], anchor: [0, 0.5] }, [
        richText("txt", "", { at: [0, 16], anchor: [0, 0.5], fontSize: 20, color: edition().palette.cream }),
      ]),
      sprite("icon", "icons/notice", { box: [6, 0, 32, 32] }),
    ]),
  );
}

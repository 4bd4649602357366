import { edition } from "../core/kit";
import { mask, owned, type Place, richText, sprite } from "../engine";
import { RollMsg } from "./RollMsg";

interface RollMsgPlace extends Place {
  /** 34 high. */
  box: readonly [left: number, top: number, width: number, height: number];
}

/** The strip through which the operator's news run. */
export function rollMsg(name: string, place: RollMsgPlace) {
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

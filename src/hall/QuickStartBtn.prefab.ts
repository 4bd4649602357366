import { button, type Node, owned, type Place, sprite } from "../engine";
import { QuickStartBtn } from "./QuickStartBtn";

/** Its word, in the middle of the button. */
const WORD = { box: [48, 22, 224, 62] } as const;

/** 320 x 112. The plate is called "room" and has a label "room_name": it tells which zone the button leads to. */
export function quickStart(place: Place, plate: Node, word: Place = WORD) {
  return owned(
    QuickStartBtn,
    button("btn_quickstart", "hall/quick-start", { click: "clickBtnQuickStart", ...place }, [
      sprite("word", "hall/quick-start-word", word),
      sprite("anim", "hall/gleam", { at: [160, 50], opacity: 0 }),
      plate,
    ]),
  );
}

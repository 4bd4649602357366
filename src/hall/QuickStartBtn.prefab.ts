import { button, type Node, owned, type Place, sprite } from "../engine";
import { QuickStartBtn } from "./QuickStartBtn";

/** 320 x 112. The plate is called "room" and has a label "room_name": it tells which zone the button leads to. */
export function quickStart(place: Place, plate: Node) {
  return owned(
    QuickStartBtn,
    button("btn_quickstart", "hall/quick-start", { click: "clickBtnQuickStart", ...place }, [
      sprite("anim", "hall/gleam", { at: [160, 50], opacity: 0 }),
      plate,
    ]),
  );
}

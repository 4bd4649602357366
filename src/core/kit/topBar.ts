import { button, type Children, label, sprite } from "../../engine";
import { upperBar } from "../utils/screen";
import { TITLE } from "./dialog";

interface TopBarOptions {
  title: string;
  /** What the arrow calls; `close` unless given. */
  back?: string;
}

/** Counters on the right take so much. */
const BANK = 616;

/** Heads a page that fills the screen, with the way back and the page's title. Counters may stand on its right. */
export function topBar({ title, back = "close" }: TopBarOptions, children: Children = []) {
  return sprite("topBar", "panels/page-bar", { box: [0, 0, 1624, 104], hold: "stretch" }, [
    button("btn_back", "buttons/back", { box: [44, 10, 88, 72], hold: "left", click: back }),
    label("title", title, {
      box: [156, 14, Math.min(600, upperBar().end - BANK - 156), 64],
      hold: "left",
      align: "left",
      ...TITLE,
      fontSize: 42,
    }),
    ...children,
  ]);
}

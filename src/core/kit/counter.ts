import { button, label, type PictureName, type Place, sprite } from "../../engine";
import { edition } from "./Edition";

interface CounterOptions extends Place {
  /** 52 high. */
  box: readonly [left: number, top: number, width: number, height: number];
  /** What the plus beside the amount calls; without it there is none. */
  click?: string;
}

/** An amount of something with its icon, such as the player's gold. The amount is the label "txt". */
export function counter(name: string, icon: PictureName, text: string, { click, ...place }: CounterOptions) {
  const width = place.box[2];
  const plus = click ? 48 : 16;
  return sprite(name, "panels/counter", place, [
    sprite("icon", icon, { box: [-10, -6, 64, 64] }),
    label("txt", text, {
      box: [60, 5, width - 64 - plus, 40],
      fontSize: 28,
      color: edition().palette.cream,
    }),
    !!click && button("btn_plus", "hall/plus", { box: [width - 48, 4, 44, 44], click }),
  ]);
}

import {
  Button,
  button,
  DESIGN,
  label,
  type Node,
  type PictureName,
  type Place,
  Sprite,
  sprite,
} from "../../engine";

interface TapOptions extends Place {
  click?: string;
}

/** At the upper edge of the table: 76 x 76. */
export function roundButton(
  name: string,
  icon: PictureName,
  { click, ...place }: TapOptions,
  marks: readonly Node[] = [],
) {
  return button(name, "buttons/round", { click, ...place }, [
    sprite("icon", icon, { box: [15, 14, 46, 46] }),
    ...marks,
  ]);
}

/** The bar along the lower edge, so high. It goes on beyond the sides of the widest screen. */
export const strip = (height: number) =>
  sprite("strip", "table/strip", { box: [-400, DESIGN.height - height, 2424, height], hold: "bottom" });

interface ChipOptions extends TapOptions {
  box: NonNullable<Place["box"]>;
  /** Whether it is golden. */
  main?: boolean;
}

/** On the bar below the hand: a short text or a picture on it. */
export function chip(name: string, face: string | Node, { main = false, ...options }: ChipOptions) {
  const picture = main ? "buttons/chip-on" : "buttons/chip";
  const [, , width] = options.box;
  const text = { box: [12, 6, width - 24, 42], fontSize: 27, color: "#6A2E05" } as const;
  const made = button(name, picture, options, [typeof face === "string" ? label("txt", face, text) : face]);
  made.get(Button)!.dress = (on) => {
    made.get(Sprite)!.picture = on ? picture : "buttons/chip-off";
    for (const child of made.children) child.opacity = on ? 255 : 100;
  };
  return made;
}

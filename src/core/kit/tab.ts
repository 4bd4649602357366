/*
 * Builds one toggle whose picture and text colour depend on its look and state. The icon and extra
 * children go on the toggle itself, once for both states, while text and note are made twice, once
 * under each state's child, since a label has a single colour.
 */
import { type Children, label, type PictureName, type SizedPlace, sprite, toggle } from "../../engine";

const LOOKS = {
  tab: {
    on: { picture: "buttons/tab-on", color: "#FFF3D0" },
    off: { picture: "buttons/tab-off", color: "#7A4A1E" },
  },
  /** For the red bar above a page. */
  chip: {
    on: { picture: "buttons/chip-on", color: "#6A2E05" },
    off: { picture: "buttons/chip", color: "#6A2E05" },
  },
} as const;

export type TabLook = keyof typeof LOOKS;

interface TabOptions extends SizedPlace {
  look?: TabLook;
  fontSize?: number;
  icon?: PictureName;
  /** Stands smaller below the text. */
  note?: string;
}

/** One of several tabs. */
export function tab(
  name: string,
  text: string,
  { look = "tab", icon, fontSize = icon ? 34 : 32, note, ...place }: TabOptions,
  children: Children = [],
) {
  const { on, off } = LOOKS[look];
  // A 90 high tab puts its icon 14 from the top, as (90 - 62) / 2.
  const node = toggle(name, { ...place, on: on.picture, off: off.picture }, [
    icon && sprite("icon", icon, { box: [22, (place.box[3] - 62) / 2, 58, 58] }),
    ...children,
  ]);
  // Width left for the text: a tab 300 wide keeps 192 beside an icon and 276 without one.
  const room = place.box[2] - (icon ? 108 : 24);
  for (const state of ["on", "off"] as const) {
    const { color } = LOOKS[look][state];
    const txt = label("txt", text, { box: [0, 0, room, 48], fontSize, color });
    // A note lifts the text from 1 to 15 to make room at -18.
    txt.setPosition(icon ? 38 : 0, note ? 15 : 1);
    node.child(state)?.addChild(txt);
    if (note) {
      const small = label("note", note, { fontSize: 20, color });
      small.setPosition(txt.x, -18);
      node.child(state)?.addChild(small);
    }
  }
  return node;
}

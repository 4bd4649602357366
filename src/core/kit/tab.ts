import { type Children, label, type PictureName, type Place, sprite, toggle } from "../../engine";

interface TabOptions extends Place {
  box: readonly [left: number, top: number, width: number, height: number];
  icon?: PictureName;
  /** Stands smaller below the text. */
  note?: string;
}

const LETTERS = { on: "#FFF3D0", off: "#7A4A1E" };

/** One of a column of tabs. */
export function tab(
  name: string,
  text: string,
  { icon, note, ...place }: TabOptions,
  children: Children = [],
) {
  const pictures = { on: "buttons/tab-on", off: "buttons/tab-off" } as const;
  const node = toggle(name, { ...place, ...pictures }, [
    icon && sprite("icon", icon, { box: [22, 14, 58, 58] }),
    ...children,
  ]);
  const room = place.box[2] - (icon ? 108 : 24);
  for (const state of ["on", "off"] as const) {
    const txt = label("txt", text, {
      box: [0, 0, room, 48],
      fontSize: icon ? 34 : 32,
      color: LETTERS[state],
    });
    txt.setPosition(icon ? 38 : 0, note ? 15 : 1);
    node.child(state)?.addChild(txt);
    if (note) {
      const small = label("note", note, { fontSize: 20, color: LETTERS[state] });
      small.setPosition(txt.x, -18);
      node.child(state)?.addChild(small);
    }
  }
  return node;
}

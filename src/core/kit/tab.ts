import { label, type PictureName, type Place, sprite, toggle } from "../../engine";

interface TabOptions extends Place {
  click?: string;
  data?: string;
  checked?: boolean;
  icon?: PictureName;
}

const LETTERS = { on: "#FFF3D0", off: "#7A4A1E" };

/** One of a column of tabs, 216 x 90 and 104 from the next; a `ToggleGroup` around them leaves one checked. */
export function tab(name: string, text: string, { icon, ...options }: TabOptions) {
  const pictures = { on: "buttons/tab-on", off: "buttons/tab-off" } as const;
  const node = toggle(name, { ...options, ...pictures }, [
    icon && sprite("icon", icon, { box: [22, 14, 58, 58] }),
  ]);
  for (const state of ["on", "off"] as const) {
    const txt = label("txt", text, { fontSize: icon ? 34 : 32, color: LETTERS[state] });
    txt.setPosition(icon ? 38 : 0, 1);
    node.child(state)?.addChild(txt);
  }
  return node;
}

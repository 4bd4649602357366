import { edition } from "../core/kit";
import { button, type Children, label, type Node, type PictureName, sprite } from "../engine";

interface EntryOptions {
  /** The left and top edge of the icon. */
  at: readonly [left: number, top: number];
  icon: PictureName;
  text: string;
  /** A method of the bar's component. */
  click: string;
  hold?: "left" | "right";
}

interface Look {
  icon: number;
  /** Of all that can be tapped, the icon in the middle of its upper edge. */
  width: number;
  height: number;
  name(text: string): Node;
}

const MARGIN = 4;

const entry =
  ({ icon: side, width, height, name }: Look) =>
  (id: string, { at: [left, top], icon, text, ...options }: EntryOptions, children: Children = []) =>
    button(id, undefined, { ...options, box: [left - (width - side) / 2, top - MARGIN, width, height] }, [
      sprite("image", icon, { box: [(width - side) / 2, MARGIN, side, side] }),
      name(text),
      ...children,
    ]);

/** An icon with its name below, on the open sky. */
export const skyEntry = entry({
  icon: 68,
  width: 100,
  height: 102,
  name: (text) =>
    label("txt", text, {
      box: [0, 70, 100, 32],
      fontSize: 22,
      color: "#FFFFFF",
      outline: { color: "#5A2410", width: 5 },
    }),
});

/** On the bar at the foot of the screen. */
export const barEntry = entry({
  icon: 76,
  width: 128,
  height: 120,
  name: (text) => label("txt", text, { box: [0, 80, 128, 34], fontSize: 24, color: "#FFE9C4" }),
});

/** In the column beside the cat, its name on a plate. */
export const plateEntry = entry({
  icon: 80,
  width: 116,
  height: 114,
  name: (text) =>
    sprite("plate", "hall/label", { box: [0, 82, 116, 32] }, [
      label("txt", text, { box: [6, 0, 104, 30], fontSize: 21, color: edition().palette.cream }),
    ]),
});

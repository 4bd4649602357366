import { BlockInput, button, type Children, DESIGN, label, type Node, node, sprite, use } from "../../engine";
import { FittedPanel } from "../widgets/FittedPanel";
import { edition } from "./Edition";
import { outlined } from "./outlined";

export interface DialogOptions {
  size: readonly [width: number, height: number];
  title: string;
  /** What the round button in the corner calls; `close` unless given, and "" for a dialog that wants an answer. */
  close?: string;
}

/** How dialogs and pages write their titles. */
export const TITLE = {
  fontSize: 40,
  color: "#FFF3D0",
  tracking: 4,
  ...outlined("red", 6),
} as const;

/** Darkens everything below and keeps touches from it. */
export function dim(opacity = 158): Node {
  const color = edition().palette.dim;
  return sprite("dim", "panels/plain", { fill: true, color, opacity, with: [use(BlockInput)] });
}

/**
 * The root of a dialog: "dim", and the panel "body" in the middle with "title" and "btn_close". The children are
 * placed on the panel, whose header is 92 high.
 */
export function dialog(name: string, { size, title, close = "close" }: DialogOptions, children: Children) {
  const [width, height] = size;
  const corner = [(DESIGN.width - width) / 2, (DESIGN.height - height) / 2] as const;
  return node(name, [
    dim(),
    sprite("body", "panels/dialog", { box: [...corner, width, height], with: [use(FittedPanel)] }, [
      label("title", title, { box: [88, 14, width - 176, 60], hold: "top", ...TITLE }),
      ...children,
      !!close &&
        button("btn_close", "buttons/close", {
          box: [width - 52, -22, 80, 80],
          hold: "top right",
          click: close,
        }),
    ]),
  ]);
}

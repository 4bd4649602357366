/*
 * Lays a toast out as a panel with an empty label; show() fills the label and sizes the panel to
 * it.
 */
import { label, node, screen, sprite } from "../../engine";
import type { Edition } from "../kit";
import { Toast } from "./Toast";

export default ({ palette }: Edition) =>
  screen(
    Toast,
    node("toast", [
      sprite("bg", "panels/toast", { box: [492, 337, 640, 76] }, [
        label("lb_content", "", { fontSize: 28, color: palette.cream }),
      ]),
    ]),
  );

import { type Children, label, type SizedPlace, sprite } from "../../engine";
import { edition } from "./Edition";

interface ListRowOptions extends SizedPlace {
  /** Whether it is the player's own. */
  own?: boolean;
  /** How much of the left end icon, place or head take. */
  indent?: number;
  title?: string;
  detail?: string;
  value?: string;
}

/** A row of a list: "title" over "detail", "value" at the right end. */
export function listRow(name: string, options: ListRowOptions, children: Children = []) {
  const { own = false, indent = 24, title = "", detail, value = "", ...place } = options;
  const [, , width, height] = place.box;
  const { ink, faint, alert } = edition().palette;
  const middle = (height - 4) / 2;
  const room = 0.62 * (width - indent);
  const left = { align: "left", color: ink, fontSize: 26 } as const;
  return sprite(name, own ? "panels/row-own" : "panels/row", place, [
    label("title", title, { box: [indent, middle - (detail === undefined ? 18 : 36), room, 36], ...left }),
    detail !== undefined &&
      label("detail", detail, { box: [indent, middle + 2, room, 34], ...left, color: faint, fontSize: 24 }),
    label("value", value, {
      box: [indent + room, middle - 22, width - indent - room - 24, 44],
      align: "right",
      color: alert,
      fontSize: 32,
    }),
    ...children,
  ]);
}

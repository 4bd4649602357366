import { label, mask, node, owned, type Place, sprite } from "../../engine";
import { HorizontalScrollLabel } from "../widgets/HorizontalScrollLabel";

/** A name or the like that moves when it is longer than its room. It begins at the left edge of its place. */
export function scrollLabel(name: string, place: Place = { at: [0, 0] }) {
  const left = { at: [0, 0], anchor: [0, 0.5] } as const;
  return owned(
    HorizontalScrollLabel,
    node(name, { anchor: [0, 0.5], ...place }, [
      sprite("plate", "hall/label", { ...left, fit: "stretch", active: false }),
      mask("mask", left, [label("lb_roll", "", left)]),
    ]),
  );
}

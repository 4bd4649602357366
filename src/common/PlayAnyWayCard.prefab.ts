/*
 * Lays out a ticket icon with an empty label to its right; `PlayAnyWayCard` finds that label by
 * the name `lb_timer`.
 */
import { label, node, owned, type Place, sprite } from "../engine";
import { PlayAnyWayCard } from "./PlayAnyWayCard";

/** 132 x 44. */
export function playAnyWayCard(name: string, place: Place) {
  // `place` is spread last, so its values win over these defaults.
  return owned(
    PlayAnyWayCard,
    node(name, { box: [0, 0, 132, 44], active: false, ...place }, [
      sprite("icon", "icons/ticket", { box: [0, 0, 44, 44] }),
      label("lb_timer", "", { box: [46, 6, 86, 32], fontSize: 20, color: "#FFD978", align: "left" }),
    ]),
  );
}

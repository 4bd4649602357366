/*
 * Builds the node tree that RankIcon drives: rays, a place picture and a place text, each inactive
 * until updateRank turns on what a ranking calls for.
 */
import { outlined } from "../../core/kit";
import { label, node, owned, type Place, sprite } from "../../engine";
import { RankIcon } from "./RankIcon";

/** A finishing place, 124 x 60; nothing shows before there is one. */
export function rankIcon(name: string, place: Place) {
  // All three share the centre (62, 30): for the rays, -18 + 160 / 2 = 62.
  return owned(
    RankIcon,
    node(name, { box: [0, 0, 124, 60], ...place }, [
      sprite("rays", "table/result-rays", { box: [-18, -50, 160, 160], active: false }),
      sprite("icon_rank", "table/place-1", { at: [62, 30], active: false }),
      label("lb_rank", "", {
        at: [62, 30],
        fontSize: 26,
        color: "#FFD978",
        ...outlined("green"),
        active: false,
      }),
    ]),
  );
}

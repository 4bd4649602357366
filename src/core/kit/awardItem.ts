/*
 * Builds an empty award tile, 196 by 236, with icon and amount on a panel and the name on a plate
 * below, and puts an `AwardItem` on its root.
 */
import { label, node, owned, sprite } from "../../engine";
import { AwardItem } from "../widgets/AwardItem";
import { edition } from "./Edition";

/** A tile for something that the player gets. */
export function awardItem(name: string) {
  // Read at each call, because the edition may change with the channel.
  const { ink, cream } = edition().palette;
  return owned(
    AwardItem,
    node(name, { box: [0, 0, 196, 236] }, [
      sprite("award", "panels/tile", { box: [8, 0, 180, 188] }, [
        sprite("icon", undefined, { box: [26, 14, 128, 116], fit: "contain" }),
        label("lb_cnt", "", { box: [10, 134, 160, 40], fontSize: 30, color: ink }),
      ]),
      sprite("name", "hall/label", { box: [4, 194, 188, 46] }, [
        label("txt", "", { box: [12, 1, 164, 42], fontSize: 24, color: cream }),
      ]),
    ]),
  );
}

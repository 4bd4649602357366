/*
 * Builds a tile to the size of its box, with the picture and count inside, and hands the node to
 * `AwardItem`. The name hangs below the box: at a height of 150 it runs from 152 to 184, so
 * whoever places tiles in rows must leave 34 free.
 */
import { edition } from "../../core/kit/Edition";
import { AwardItem } from "../../core/widgets/AwardItem";
import { label, node, owned, type SizedPlace, sprite } from "../../engine";

const MARK = 42;

/** Something that a player gets, as a small tile with its name below. "got" marks what he has had. */
export function goodsTile(name: string, { box, ...place }: SizedPlace) {
  const { alert, ink } = edition().palette;
  const [, , width, height] = box;
  // A width of 100 gives a picture 58 wide, centred at 21.
  const icon = 0.58 * width;
  return owned(
    AwardItem,
    node(name, { box, ...place }, [
      sprite("award", "panels/tile", { box: [0, 0, width, height] }, [
        sprite("icon", undefined, { box: [(width - icon) / 2, 8, icon, height - 54], fit: "contain" }),
        label("lb_cnt", "", { box: [6, height - 44, width - 12, 32], fontSize: 22, color: alert }),
      ]),
      node("name", { box: [-4, height + 2, width + 8, 32] }, [
        label("txt", "", { box: [0, 0, width + 8, 32], fontSize: 21, color: ink }),
      ]),
      sprite("got", "activities/signed", {
        box: [width - MARK + 8, -10, MARK, MARK],
        active: false,
      }),
    ]),
  );
}

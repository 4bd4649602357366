import type { Edition } from "../core/kit";
import { label, type Node, node, sprite } from "../engine";

/** What players see first. The scenes of the start share it, so that one passes into the other unseen. */
export function titlePicture({ backdrop, palette }: Edition): Node[] {
  return [
    sprite("bg_normal", backdrop, { fill: true, fit: "cover" }),
    node("title", { box: [0, 0, 1624, 750] }, [
      sprite("mascot", "hall/mascot", { at: [372, 426], scale: 1.08 }),
      sprite("logo", "hall/logo", { at: [940, 236], scale: 1.16 }),
    ]),
    sprite("tip", "hall/label", { box: [1496, 32, 84, 96], hold: "top right" }, [
      label("age", "16+", { box: [4, 8, 76, 44], fontSize: 34, color: palette.money }),
      label("txt", "适龄提示", { box: [4, 54, 76, 30], fontSize: 18, color: palette.cream }),
    ]),
  ];
}

import type { Edition } from "../core/kit";
import { type Children, label, type Node, node, sprite, use } from "../engine";
import { TitlePicture } from "./TitlePicture";

/** What players see first. The scenes of the start share it, so that one passes into the other unseen. */
export function titlePicture({ logo, palette, title }: Edition, children: Children = []): Node[] {
  return [
    sprite("bg_normal", title, { fill: true, fit: "cover" }),
    node("title", { box: [0, 0, 1624, 750], with: [use(TitlePicture)] }, [
      sprite("mascot", "hall/mascot", { at: [372, 426], scale: 1.08 }),
      sprite("logo", logo, { at: [940, 236], scale: 1.16 }),
      ...children,
    ]),
    sprite("tip", "hall/label", { box: [44, 32, 96, 96], hold: "top left" }, [
      label("age", "16+", { box: [4, 8, 88, 44], fontSize: 34, color: palette.money }),
      label("txt", "适龄提示", { box: [4, 54, 88, 30], fontSize: 20, color: palette.cream }),
    ]),
  ];
}

/*
 * Lays out the call to a match over a dimmed arena. `IMStart` moves `own`, `other` and `vs` by
 * name and fits `popNode` to the screen, so the boxes given here are the places where its
 * animation comes to rest.
 */
import type { Edition } from "../../core/kit";
import { BlockInput, label, node, screen, sprite, use } from "../../engine";
import { IMStart } from "./IMStart";

export default ({ palette: { cream, dim } }: Edition) =>
  screen(
    IMStart,
    node("IMStart", [
      sprite("bg", "match/arena", { fill: true, fit: "cover", with: [use(BlockInput)] }),
      sprite("dim", "panels/plain", { fill: true, color: dim, opacity: 102 }),
      node("popNode", { box: [0, 0, 1624, 750] }, [
        sprite("own", "match/band-own", { box: [0, 236, 840, 220] }),
        sprite("other", "match/band-other", { box: [784, 236, 840, 220] }),
        sprite("vs", "match/vs", { box: [582, 190, 460, 314] }),
        label("txt", "第一轮即将开始", {
          box: [412, 516, 800, 80],
          fontSize: 52,
          color: cream,
          tracking: 8,
          outline: { color: "#7A2A08", width: 9 },
        }),
      ]),
    ]),
  );

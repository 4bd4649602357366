/*
 * Lays out the final screen with everything it may show: cup, wreath, award and certificate. Cup
 * and certificate start hidden, and `IMOver` switches them by their node names once it knows the
 * place and the match, so names here and paths there must agree.
 */
import type { Edition } from "../../core/kit";
import { label, node, richText, screen, sprite } from "../../engine";
import { IMOver } from "./IMOver";
import { award, matchEnd, wreath } from "./matchEnd.prefab";

export default ({ palette }: Edition) =>
  screen(
    IMOver,
    matchEnd("IMOver", "确定", [
      node("cup", { box: [0, 0, 360, 360], active: false }, [
        sprite("icon_rank", "match/trophy-1", { box: [10, 0, 340, 302] }),
        label("lbCurRank", "", {
          box: [60, 304, 240, 56],
          fontSize: 44,
          color: palette.money,
          tracking: 4,
          outline: { color: "#5A1508", width: 8 },
        }),
      ]),
      wreath(),
      award([60, 34, 160, 160]),
      sprite("award_selfbuild", "match/certificate", { box: [0, 30, 800, 300], active: false }, [
        richText("rt_award", "", {
          box: [86, 100, 540, 150],
          fontSize: 28,
          bold: true,
          lineHeight: 46,
          align: "left",
        }),
      ]),
    ]),
  );

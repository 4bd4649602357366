/*
 * Lays out the end screen of an eliminated player: the common frame, a wreath with a note that he
 * hasn't advanced, and a titled award beside it.
 */
import type { Edition } from "../../core/kit";
import { label, screen } from "../../engine";
import { IMEliminate } from "./IMEliminate";
import { award, matchEnd, wreath } from "./matchEnd.prefab";

export default ({ palette }: Edition) =>
  screen(
    IMEliminate,
    matchEnd("IMEliminate", "确认", [
      wreath([label("note", "（未晋级）", { box: [60, 306, 240, 40], fontSize: 28, color: "#DCE8F5" })]),
      award(
        [76, 70, 128, 128],
        [label("title", "比赛奖励", { box: [20, 18, 240, 44], fontSize: 28, color: palette.faint })],
      ),
    ]),
  );

/*
 * Lays out two team panels side by side, each with a title and two rows that stay inactive until
 * ResultTeams shows a player there. The node names form the paths in its ROWS, such as
 * "own/first", so both must change together.
 */
import { edition } from "../../core/kit";
import { FittedPanel } from "../../core/widgets/FittedPanel";
import { label, node, type PictureName, type Place, sprite, use } from "../../engine";
import { resultRow } from "./GameResultPlayer.prefab";
import { ResultTeams } from "./ResultTeams";

/** A `ResultTeams` in its place on the screen. */
export const resultTeams = (name: string, place: Place = {}) =>
  node(
    name,
    { box: [120, 210, 1384, 328], ...place, with: [use(ResultTeams), use(FittedPanel, { margin: 16 })] },
    [
      team("own", "我方", "panels/group-own", 0, edition().palette.cream),
      team("other", "对方", "panels/group-other", 728, "#EAF6FF"),
    ],
  );

/**
 * With lefts of 0 and 728, panels 656 wide leave a gap of 72 and end at 1384, the width of the
 * whole.
 */
function team(name: string, title: string, panel: PictureName, left: number, color: string) {
  return sprite(name, panel, { box: [left, 0, 656, 328] }, [
    label("title", title, { box: [28, 8, 600, 46], fontSize: 32, color, tracking: 4 }),
    resultRow("first", { box: [20, 74, 616, 112], active: false }),
    resultRow("second", { box: [20, 196, 616, 112], active: false }),
  ]);
}

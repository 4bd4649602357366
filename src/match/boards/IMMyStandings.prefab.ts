/*
 * Lays out the player's results in matches: standingsPage gets the captions and a callback that
 * builds a row with its start time and place.
 */
import { edition } from "../../core/kit";
import { label, screen } from "../../engine";
import { IMMyStandings } from "./IMMyStandings";
import { IMMyStandingsItem } from "./IMMyStandingsItem";
import { place, rowWidth } from "./rowParts.prefab";
import { standingsPage, standingsRow } from "./standingsPage.prefab";

/**
 * Each number is an x on the unscaled row. 736 and 1216 return in the cells below, so change both
 * together.
 */
const CAPTIONS = [
  ["比赛名称", 196],
  ["开赛时间", 736],
  ["名次", 1216],
] as const;

export default () => {
  const letters = { color: edition().palette.ink };
  const { share } = rowWidth();
  return screen(
    IMMyStandings,
    standingsPage("im_mystandings", "我的战绩", CAPTIONS, "暂无比赛战绩", () =>
      standingsRow(IMMyStandingsItem, [
        label("lb_beginTime", "", { box: [736 * share - 160, 22, 320, 50], fontSize: 27, ...letters }),
        place([1216 * share, 46], letters),
      ]),
    ),
  );
};

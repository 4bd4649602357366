import { edition } from "../../core/kit";
import { label, screen } from "../../engine";
import { IMMyStandings } from "./IMMyStandings";
import { IMMyStandingsItem } from "./IMMyStandingsItem";
import { place } from "./rowParts.prefab";
import { standingsPage, standingsRow } from "./standingsPage.prefab";

const CAPTIONS = [
  ["比赛名称", 220],
  ["开赛时间", 760],
  ["名次", 1240],
] as const;

export default () => {
  const letters = { color: edition().palette.ink };
  return screen(
    IMMyStandings,
    standingsPage("im_mystandings", "我的战绩", CAPTIONS, "暂无比赛战绩", () =>
      standingsRow(IMMyStandingsItem, [
        label("lb_beginTime", "", { box: [576, 22, 320, 50], fontSize: 27, ...letters }),
        place([1216, 46], letters),
      ]),
    ),
  );
};

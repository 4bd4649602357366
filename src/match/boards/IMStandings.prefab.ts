import { edition } from "../../core/kit";
import { screen } from "../../engine";
import { IMStandings } from "./IMStandings";
import { IMStandingsItem } from "./IMStandingsItem";
import { award, figures, place } from "./rowParts.prefab";
import { standingsPage, standingsRow } from "./standingsPage.prefab";

const CAPTIONS = [
  ["赛事", 220],
  ["场分/积分", 520],
  ["级差分", 680],
  ["升级数", 840],
  ["对手级差分", 1000],
  ["排名", 1180],
  ["奖励", 1370],
] as const;

export default () => {
  const letters = { color: edition().palette.ink };
  return screen(
    IMStandings,
    standingsPage("im_standings", "比赛记录", CAPTIONS, "暂无比赛记录 赶快去参加比赛吧~", () =>
      standingsRow(IMStandingsItem, [
        figures([416, 24, 640, 46], letters),
        place([1156, 46], letters),
        award([1286, 10, 120, 72], letters),
      ]),
    ),
  );
};

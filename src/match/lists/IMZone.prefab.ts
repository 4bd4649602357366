/*
 * Lays out the zone page: a scrolling column of tabs at the left, two match lists in the same
 * place beside it, and a line of buttons below. IMZone shows one list at a time and finds the
 * parts by the names given here, so both must change together. The ranking button starts hidden
 * and appears when IMZone hears of a top list.
 */
import { infoButton, quietButton, tabs } from "../../core/kit";
import { isSquare, layoutSize } from "../../core/utils/screen";
import { screen, scrollView } from "../../engine";
import { matchRow } from "./IMInfoIcon.prefab";
import { IMZone } from "./IMZone";
import { matchPoster, POSTER_SPACING } from "./IMZoneIcon.prefab";
import { matchPage, matchRows } from "./matchPage.prefab";

export default () => {
  // The tab column is fixed and the lists take the rest: at a width of 1334 the posters get 1030
  // and the rows 1018.
  const { width } = layoutSize();
  return screen(
    IMZone,
    matchPage("im_zone", "赛事专区", [
      scrollView("sv_zoneList", { box: [44, 24, 216, 622], hold: "stretch", size: [216, 0] }, [
        tabs("tabs", { box: [0, 0, 216, 0], hold: "top" }),
      ]),
      matchRows(
        "sv_hotmatch",
        { box: [282, 14, width - 304, 508], columns: isSquare() ? 2 : 4, spacing: POSTER_SPACING },
        matchPoster,
      ),
      matchRows("sv_common_match", { box: [282, 14, width - 316, 508] }, matchRow),
      quietButton("btn_standings", "比赛记录", {
        box: [292, 532, 232, 84],
        hold: "bottom",
        fontSize: 32,
        click: "onClickBtnMatchStandings",
      }),
      quietButton("btn_rank", "排行榜", {
        box: [542, 532, 208, 84],
        hold: "bottom",
        active: false,
        fontSize: 32,
        click: "onClickBtnRank",
      }),
      infoButton("btn_create_match", "创建比赛", {
        box: [width - 304, 528, 260, 92],
        hold: "bottom",
        fontSize: 36,
        click: "onClickBtnCreateMatch",
      }),
    ]),
  );
};

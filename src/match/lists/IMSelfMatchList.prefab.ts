/*
 * Lays out the page of matches that players build themselves: tabs and standings on the left,
 * search and creation on top, and the list of `matchRow` rows in the rest. Clicks go by name to
 * methods of `IMSelfMatchList`.
 */
import { infoButton, quietButton, tabs } from "../../core/kit";
import { layoutSize } from "../../core/utils/screen";
import { editBox, screen, sprite } from "../../engine";
import { matchRow } from "./IMInfoIcon.prefab";
import { IMSelfMatchList } from "./IMSelfMatchList";
import { matchPage, matchRows } from "./matchPage.prefab";

export default () => {
  // Measured when the page is built. The search field ends at width - 352, 24 before the create
  // button, which ends 44 from the right edge, as far as the tabs stand from the left.
  const { width } = layoutSize();
  return screen(
    IMSelfMatchList,
    matchPage("im_self_build_list", "自定义赛", [
      tabs("tabs", { box: [44, 24, 216, 194], hold: "top" }),
      quietButton("btn_standings", "我的战绩", {
        box: [44, 532, 216, 84],
        hold: "bottom",
        fontSize: 32,
        click: "onClickBtnStandings",
      }),
      editBox("search", "请输入比赛名或比赛ID", {
        box: [292, 20, width - 644, 72],
        hold: "top",
        fontSize: 27,
        inputMode: "search",
      }),
      sprite("glass", "icons/glyph-search", {
        box: [width - 412, 36, 40, 40],
        hold: "top",
        color: "#B98F56",
      }),
      infoButton("btn_create_match", "创建比赛", {
        box: [width - 328, 14, 284, 84],
        hold: "top",
        click: "onClickBtnCreateMatch",
      }),
      matchRows("sv_match_list", { box: [282, 102, width - 316, 544] }, matchRow),
    ]),
  );
};

/*
 * Builds the dialog with the table of odds, and the row that it shares with the panel beside the
 * wheel. In the dialog the row is a template, copied for each prize and stacked by the column
 * layout; the wheel places its rows itself. The caller therefore gives the name and place of a
 * row.
 */
import { dialog, edition } from "../../core/kit";
import { Layout, label, node, owned, type Place, screen, sprite, template, use } from "../../engine";
import { LuckydrawOdds } from "./LuckydrawOdds";
import { LuckydrawOddsItem } from "./LuckydrawOddsItem";

export default () =>
  screen(
    LuckydrawOdds,
    dialog("luckydraw_odds", { size: [620, 500], title: "概率公布", close: "clickBtnClose" }, [
      node("table", { box: [46, 110, 528, 352], with: [use(Layout, { type: "column", spacingY: 8 })] }, [
        template("odds", () => oddsRow("odds", { box: [0, 0, 528, 52] })),
      ]),
    ]),
  );

/** 528 x 52 */
export function oddsRow(name: string, place: Place) {
  const { ink, alert } = edition().palette;
  return owned(
    LuckydrawOddsItem,
    sprite(name, "panels/row", place, [
      sprite("icon", undefined, { box: [24, 5, 38, 38], fit: "contain" }),
      label("name", "", { box: [80, 6, 290, 36], fontSize: 25, color: ink, align: "left" }),
      label("odds", "", { box: [384, 6, 120, 36], fontSize: 26, color: alert, align: "right" }),
    ]),
  );
}

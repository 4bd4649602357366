/*
 * Builds the award dialog: a fixed row of headings, and below it a scroll list that starts out
 * with nothing but two templates. IMAwardDetail looks the list, both templates and the parts of a
 * row up by name, so the names have to agree on both sides.
 */
import { dialog, type Edition, type Palette } from "../../core/kit";
import { label, screen, scrollView, sprite, template } from "../../engine";
import { place } from "../boards/rowParts.prefab";
import { IMAwardDetail } from "./IMAwardDetail";

export default ({ palette }: Edition) =>
  screen(
    IMAwardDetail,
    dialog("im_award_detail", { size: [880, 588], title: "奖励明细" }, [
      sprite("inset", "panels/inset", { box: [36, 104, 808, 440] }),
      heading("名次", 56, 264, palette),
      heading("奖励", 330, 494, palette),
      scrollView("sv_awards", { box: [56, 156, 768, 376], layout: { spacingY: 8 } }, [
        template("award_item", () => award(palette)),
        template("awardDesc_item", () =>
          label("awardDesc_item", "", {
            box: [274, 0, 478, 30],
            fontSize: 21,
            bold: false,
            color: palette.faint,
          }),
        ),
      ]),
    ]),
  );

const heading = (text: string, left: number, width: number, { faint }: Palette) =>
  label("heading", text, { box: [left, 112, width, 40], fontSize: 27, color: faint });

/**
 * The list begins at 56, so the name at 274 in the row comes to stand at 330, under the left edge
 * of its heading.
 */
const award = ({ alert, ink }: Palette) =>
  sprite("award_item", "panels/row", { box: [0, 0, 768, 72] }, [
    place([132, 36], { color: ink }),
    label("name", "", { box: [274, 14, 478, 44], fontSize: 28, color: alert }),
  ]);

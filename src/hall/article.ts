import { edition } from "../core/kit";
import { WrappedText } from "../core/widgets/WrappedText";
import { type Children, RichText, richText, type ScrollView, scrollView, sprite, use } from "../engine";

/** What keeps texts away from the edges of a sheet. */
export const SHEET_MARGIN = 40;

/** Parts what stands on a sheet. */
export const rule = (top: number, sheetWidth: number) =>
  sprite("rule", "panels/plain", {
    box: [SHEET_MARGIN, top, sheetWidth - 2 * SHEET_MARGIN, 2],
    hold: "stretch",
    color: "#E3C693",
  });

type Box = readonly [left: number, top: number, width: number, height: number];

const wrapped = [use(WrappedText)];

/** A text of any length to read, and what follows it. */
export const article = (name: string, box: Box, fontSize: number, children: Children = []) =>
  scrollView(name, { box, anchor: [0.5, 1], hold: "stretch", layout: { spacingY: 20 }, with: wrapped }, [
    richText("lab", "", {
      box: [0, 0, box[2], 0],
      anchor: [0, 0.5],
      hold: "left",
      fontSize,
      lineHeight: 1.6 * fontSize,
      color: edition().palette.ink,
      align: "left",
    }),
    ...children,
  ]);

export function showArticle(scroll: ScrollView, text: string) {
  scroll.part("view/content/lab", RichText).text = text;
}

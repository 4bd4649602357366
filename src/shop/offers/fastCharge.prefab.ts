import { chargeButton } from "../../common/offers/ChargeBtn.prefab";
import { goldPart, rateTag } from "../../common/offers/offer.prefab";
import { edition } from "../../core/kit/Edition";
import { type Children, digits, label, node, type PictureName, sprite } from "../../engine";

/** These offers lie over the result, and their own button closes them. */
export const COMPACT = { compact: true, close: "clickBtnClose" } as const;

/** What is offered, placed on the panel. */
export const goods = (children: Children) => node("goods", children);

export const price = () => chargeButton("btn_charge", { box: [478, 442, 340, 94], click: "clickBtnConfirm" });

/** What the player gets back, what comes on top, and what it makes together. */
export const goldBack = () => [
  goldPart("back", "本局返还", 348, 140),
  sprite("plus", "icons/glyph-plus", { box: [626, 176, 44, 44], color: "#B98A4A" }),
  goldPart("more", "再送", 698, 140),
  label("txt", "共得", { at: [402, 340], fontSize: 30, color: edition().palette.faint }),
  digits("total", "", { box: [448, 292, 340, 92], align: "center" }),
  rateTag("rate", 812, 312),
];

/** A headline in the colour of gains. */
export const headline = (text: string) =>
  label("headline", text, { at: [648, 104], fontSize: 32, color: edition().palette.alert });

/** Something with light behind it, its middle at a place of the panel. */
export const shining = (
  name: string,
  picture: PictureName,
  [x, y]: readonly [number, number],
  width: number,
) =>
  node(name, { box: [x - 190, y - 190, 380, 380] }, [
    sprite("rays", "offers/rays", { box: [0, 0, 380, 380] }),
    sprite("icon", picture, { box: [190 - width / 2, 190 - width / 2, width, width], fit: "contain" }),
  ]);

/** One of two things that are sold together, 300 x 292. What it is stands in "txt". */
export function cell(name: string, [left, top]: readonly [number, number], picture: PictureName, about = "") {
  const { alert, faint } = edition().palette;
  return sprite(name, "offers/cell", { box: [left, top, 300, 292] }, [
    sprite("rays", "offers/rays", { box: [15, -20, 270, 270] }),
    sprite("icon", picture, { box: [75, 34, 150, 140], fit: "contain" }),
    label("txt", "", { box: [14, 180, 272, 48], fontSize: 36, color: alert }),
    label("about", about, { box: [14, 228, 272, 32], fontSize: 23, color: faint }),
  ]);
}

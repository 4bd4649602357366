import { layoutSize } from "../../core/utils/screen";
import { label, node, sprite } from "../../engine";

interface Letters {
  color: string;
  outline?: { color: string; width: number };
  fontSize?: number;
}

type Spot = readonly [x: number, y: number];
type Box = readonly [left: number, top: number, width: number, height: number];

/** What a score consists of, as the tables head it. */
export const FIGURES = ["场分", "级差分", "升级数", "对手级差分"];

/** The width of a page's rows, and its share of the widest: so much closer stand the columns. */
export function rowWidth() {
  const width = layoutSize().width - 136;
  return { width, share: width / 1488 };
}

/** Room for a place, around its middle. */
export const place = ([x, y]: Spot, { fontSize = 27, color }: Letters) =>
  node("place", { box: [x - 64, y - 28, 128, 56] }, [
    sprite("medal", undefined, { box: [40, 1, 48, 54], fit: "contain" }),
    label("txt", "", { box: [0, 8, 128, 40], fontSize, color }),
  ]);

/** A score's figures side by side, or what stands above them. */
export const figures = (box: Box, { fontSize = 27, color }: Letters, texts: readonly string[] = []) =>
  node(
    "figures",
    { box, anchor: [0, 0.5] },
    FIGURES.map((_, index) =>
      label("figure", texts[index] ?? "", {
        box: [(box[2] / 4) * index + 4, 0, box[2] / 4 - 8, box[3]],
        fontSize,
        color,
      }),
    ),
  );

/** An award's picture, with its name to the right where there is room for it, or the dash of those who get nothing. */
export const award = ([left, top, width, height]: Box, { color, outline }: Letters, hasName = false) => {
  const middle = (height - 40) / 2;
  return node("award", { box: [left, top, width, height] }, [
    sprite("icon", undefined, {
      box: [hasName ? 0 : (width - height) / 2, 0, height, height],
      fit: "contain",
    }),
    label("name", "", {
      box: [height + 8, middle, width - height - 8, 40],
      align: "left",
      fontSize: 24,
      color,
      outline,
      active: hasName,
    }),
    label("none", "-", { box: [0, middle, width, 40], fontSize: 27, color, outline }),
  ]);
};

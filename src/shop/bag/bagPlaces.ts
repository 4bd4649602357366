const EDGE = 44;
/** Of a cell with the gap behind it, and around all of them. */
const CELL = { step: 198, padding: 14 };
/** Narrower screens get narrower tabs, and less room for what is read about an item. */
const WIDE = { screen: 1200, tabs: 216, detail: 400 };
const NARROW = { tabs: 176, detail: 290 };

/** Where everything of the bag stands across a screen of this width. */
export function bagPlaces(width: number) {
  const { tabs, detail } = width >= WIDE.screen ? WIDE : NARROW;
  const left = EDGE + tabs + 4;
  const right = width - EDGE;
  const columns = Math.floor((right - left - detail - 2 * CELL.padding) / CELL.step);
  const goods = columns * CELL.step + 2 * CELL.padding - 12;
  return {
    tabs: { left: EDGE, width: tabs },
    /** What marks a cell may stick out of it. */
    list: { left, width: right - left + CELL.padding },
    goods: { columns, width: goods },
    detail: { left: left + goods + 4, width: right - left - goods - 4 },
  };
}

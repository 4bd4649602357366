/*
 * Lays out the dialog with the player's results: column titles, a paged list of rooms, and a date
 * button with a menu of days. COLUMNS places both the titles and the texts of a row, and the
 * titles and the list start at the same x, so the two line up. InviteMyStandings fills the menu
 * from the day template and hands each row its room.
 */
import { pagedList } from "../common/lists/PagedList.prefab";
import { dialog, type Edition, type Palette } from "../core/kit";
import { button, Layout, label, node, owned, screen, sprite, template, use } from "../engine";
import { InviteMyStandings } from "./InviteMyStandings";
import { InviteMyStandingsItem } from "./InviteMyStandingsItem";

/** What a row tells of a room, with its left edge and width. */
const COLUMNS = [
  ["play", "玩法", 96, 264],
  ["time", "时间", 360, 280],
  ["progress", "进度", 640, 220],
  ["points", "分数", 860, 240],
] as const;

export default ({ palette }: Edition) => {
  // The menu's anchor is on its top edge, so when its height changes to suit the days, that edge
  // stays 6 below the date button.
  const column = use(Layout, { type: "column", padding: 10, resize: true });
  // The order of the children matters. The button shut fills the dialog and comes after the list
  // but before the date button and the menu, so while the menu is open a tap beside it closes it
  // instead of reaching a row.
  return screen(
    InviteMyStandings,
    dialog("invite_mystandings", { size: [1200, 672], title: "我的战绩" }, [
      sprite("inset", "panels/inset", { box: [28, 156, 1144, 488] }),
      node(
        "titles",
        { box: [40, 106, 1120, 44] },
        COLUMNS.map(([name, title, left, width]) =>
          label(name, title, { box: [left, 0, width, 44], fontSize: 26, color: palette.faint }),
        ),
      ),
      pagedList("rooms", { box: [40, 162, 1120, 476], spacing: 6, empty: "这一天没有约战" }, room),
      button("shut", undefined, { fill: true, click: "onClickMenu", active: false }),
      button("btn_date", "panels/counter", { box: [32, 14, 240, 64], click: "onClickMenu" }, [
        label("txt", "", { box: [20, 10, 164, 44], fontSize: 26, color: palette.cream }),
        sprite("arrow", "icons/glyph-arrow", { box: [190, 16, 32, 32], angle: -90, color: palette.cream }),
      ]),
      sprite(
        "menu",
        "panels/sheet",
        { box: [32, 84, 240, 520], anchor: [0.5, 1], active: false, with: [column] },
        [template("day", () => day(palette))],
      ),
    ]),
  );
};

/**
 * The text stays empty until listDays writes the date into it, one button for each day.
 */
function day({ paper }: Palette) {
  return button("day", undefined, { box: [0, 0, 220, 70] }, [
    sprite("line", "panels/plain", { box: [14, 69, 192, 2], color: paper.shade }),
    label("txt", "", { box: [14, 12, 192, 46], fontSize: 26 }),
  ]);
}

/**
 * The texts are named after COLUMNS, and updateItem looks them up by these names. A column renamed
 * here needs the same name there.
 */
function room() {
  return owned(
    InviteMyStandingsItem,
    node("room", { box: [0, 0, 1120, 88] }, [
      sprite("stripe", "panels/row", { fill: true }),
      sprite("suit", "cards/suit-spade", { box: [36, 20, 44, 44], fit: "contain" }),
      ...COLUMNS.map(([name, , left, width]) =>
        label(name, "", { box: [left, 20, width, 44], fontSize: name === "points" ? 30 : 26 }),
      ),
    ]),
  );
}

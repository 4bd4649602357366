import { pagedList } from "../common/lists/PagedList.prefab";
import { dialog, type Edition, type Palette } from "../core/kit";
import { button, Layout, label, node, owned, type Place, screen, sprite, template, use } from "../engine";
import { InviteMyStandings } from "./InviteMyStandings";
import { InviteMyStandingsItem } from "./InviteMyStandingsItem";

/** Left edge and width of what a row tells of a room. */
const COLUMNS = {
  play: [96, 264],
  time: [360, 280],
  progress: [640, 220],
  points: [860, 240],
} as const;

const TITLES = { play: "玩法", time: "时间", progress: "进度", points: "分数" } as const;

type Column = keyof typeof COLUMNS;

function columns(
  make: (name: Column, place: readonly [left: number, width: number]) => ReturnType<typeof label>,
) {
  return (Object.keys(COLUMNS) as Column[]).map((name) => make(name, COLUMNS[name]));
}

export default ({ palette }: Edition) => {
  const { faint } = palette;
  const column = use(Layout, { type: "column", padding: 10, resize: true });
  return screen(
    InviteMyStandings,
    dialog("invite_mystandings", { size: [1200, 672], title: "我的战绩" }, [
      sprite("inset", "panels/inset", { box: [28, 156, 1144, 488] }),
      node(
        "titles",
        { box: [40, 106, 1120, 44] },
        columns((name, [left, width]) =>
          label(name, TITLES[name], { box: [left, 0, width, 44], fontSize: 26, color: faint }),
        ),
      ),
      pagedList("rooms", { box: [40, 162, 1120, 476], spacing: 6, empty: "这一天没有约战" }, () =>
        room(palette),
      ),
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

function day({ paper }: Palette, place: Place = {}) {
  return button("day", undefined, { box: [0, 0, 220, 70], ...place }, [
    sprite("line", "panels/plain", { box: [14, 69, 192, 2], color: paper.shade }),
    label("txt", "", { box: [14, 12, 192, 46], fontSize: 26 }),
  ]);
}

function room({ alert }: Palette) {
  const text = { progress: {}, play: {}, time: {}, points: { fontSize: 30, color: alert } };
  return owned(
    InviteMyStandingsItem,
    node("room", { box: [0, 0, 1120, 88] }, [
      sprite("stripe", "panels/row", { fill: true }),
      sprite("suit", "cards/suit-spade", { box: [36, 20, 44, 44], fit: "contain" }),
      ...columns((name, [left, width]) =>
        label(name, "", { box: [left, 20, width, 44], fontSize: 26, ...text[name] }),
      ),
    ]),
  );
}

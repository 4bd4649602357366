/*
 * Lays out the lottery page: the day's tasks, the ring of prizes with the draw button in its
 * middle, the list of winners, and a bar for purchases below. summerPlaces turns the visible width
 * into the boxes of the three panels, and the helpers at the end draw their parts from those
 * boxes. HappySummer and the item components find nodes by path, such as body/ring/prizes, and the
 * click names are methods of theirs, so a renamed node or method has to be changed on both sides.
 */
import { pagedList } from "../../common/lists/PagedList.prefab";
import { type Edition, edition, quietButton, secondaryButton } from "../../core/kit";
import { FittedPanel } from "../../core/widgets/FittedPanel";
import {
  BlockInput,
  button,
  type Children,
  DESIGN,
  label,
  node,
  owned,
  type PlaceBox,
  progressBar,
  richText,
  screen,
  sprite,
  template,
  use,
  visibleSize,
} from "../../engine";
import { HappySummer, WINNER_MARGIN } from "./HappySummer";
import { HappySummerChargeItem } from "./HappySummerChargeItem";
import { HappySummerTaskItem } from "./HappySummerTaskItem";
import { PrizeRing } from "./PrizeRing";
import { summerPlaces } from "./summerPlaces";

/** Where the prizes stand, column by row, around the button. */
const RING = [
  [0, 0],
  [1, 0],
  [2, 0],
  [2, 1],
  [2, 2],
  [1, 2],
  [0, 2],
  [0, 1],
] as const;
/**
 * across and down are the steps from one cell to the next, 6 more than a cell's width and height,
 * which leaves a gap of 6.
 */
const CELL = { width: 156, height: 132, across: 162, down: 138 };
/**
 * Height kept for the title of a group; the lists begin below it.
 */
const HEADER = 62;

export default ({ palette: { ink } }: Edition) => {
  // The visible width is read once, when the page is built.
  const { width, tasks, ring, winners } = summerPlaces(visibleSize().width);
  // Centres the panels in the design width. A width beyond it makes left negative, so they reach
  // out equally on both sides.
  const left = (DESIGN.width - width) / 2;
  return screen(
    HappySummer,
    node("happy_summer", [
      sprite("bg", "activities/summer", { fill: true, fit: "cover", with: [use(BlockInput)] }),
      sprite("title", "activities/title-summer", { at: [812, 66] }),
      label("labTime", "活动时间：", {
        box: [500, 124, 624, 34],
        fontSize: 22,
        color: "#FFFFFF",
        outline: { color: "#0C4A5C", width: 5 },
      }),
      button("btn_back", "buttons/back", { box: [44, 16, 88, 72], hold: "left", click: "clickBtnClose" }),
      quietButton("btn_odds", "中奖概率", {
        box: [1420, 8, 160, 72],
        hold: "right",
        fontSize: 27,
        click: "clickShowGailv",
      }),
      quietButton("btn_rule", "活动规则", {
        box: [1420, 84, 160, 72],
        hold: "right",
        fontSize: 27,
        click: "clickBtnRule",
      }),
      node("body", { box: [left, 164, width, 476], with: [use(FittedPanel)] }, [
        group("tasks", "每日任务", tasks, [
          pagedList(
            "list",
            {
              box: [14, HEADER, tasks[2] - 28, tasks[3] - HEADER - 16],
              spacing: 6,
              padding: 4,
              empty: "暂无任务",
            },
            () => taskItem(tasks[2] - 36),
          ),
        ]),
        sprite("ring", "offers/frame-red", { box: ring }, [
          node(
            "prizes",
            { with: [use(PrizeRing)] },
            RING.map(([column, row]) => prize(column, row, ink)),
          ),
          button(
            "btn_lottery",
            "buttons/primary",
            { box: [cellLeft(1), cellTop(1), CELL.width, CELL.height], click: "clickBtnLottery" },
            [
              label("txt", "抽奖", { box: [12, 14, 132, 60], fontSize: 42, color: "#6A2E05" }),
              label("labLotteryNum", "", { box: [8, 78, 140, 34], fontSize: 21, color: "#8A1A12" }),
            ],
          ),
        ]),
        group("winners", "中奖名单", winners, [
          pagedList(
            "list",
            { box: [18, HEADER + 6, winners[2] - 36, winners[3] - HEADER - 22], empty: "等你来抽" },
            () =>
              sprite("winner", "panels/plain", { box: [0, 0, winners[2] - 36, 40], color: "#FFFFFF" }, [
                richText("txt", "", {
                  box: [WINNER_MARGIN, 20, 0, 0],
                  anchor: [0, 0.5],
                  fontSize: 24,
                  color: "#000000",
                  bold: true,
                }),
              ]),
          ),
        ]),
      ]),
      sprite("charges", "panels/sheet", { box: [left, 650, width, 92], with: [use(FittedPanel)] }, [
        label("title", "累计充值", { box: [24, 22, 120, 44], fontSize: 27, color: ink }),
        progressBar("bar", { box: [156, 20, width - 226, 28], margin: 4 }, [
          node("steps"),
          template("charge_item", () =>
            owned(
              HappySummerChargeItem,
              node("charge_item", { box: [0, -12, 140, 80] }, [
                sprite("icon", "icons/gift", { box: [46, 0, 48, 48], fit: "contain" }),
                label("txt", "", { box: [0, 48, 140, 28], fontSize: 20, color: ink }),
              ]),
            ),
          ),
        ]),
      ]),
    ]),
  );
};

/**
 * Column 2 starts at 38 + 162 * 2 = 362 and row 1 at 34 + 138 = 172. The draw button uses column
 * 1, row 1, the one place that RING leaves out.
 */
const cellLeft = (column: number) => 38 + CELL.across * column;
const cellTop = (row: number) => 34 + CELL.down * row;

/**
 * The title ends at 8 + 44 = 52, above HEADER, so children that start at HEADER don't touch it.
 */
const group = (name: string, title: string, box: PlaceBox, children: Children) =>
  sprite(name, "panels/group-other", { box }, [
    label("title", title, { box: [20, 8, box[2] - 40, 44], fontSize: 30, color: "#EAF6FF", tracking: 3 }),
    ...children,
  ]);

/**
 * The order of RING becomes the order of the children, and HappySummer pairs child and prize by
 * index, so reordering RING moves the prizes and the way round. The glow reaches 12 beyond the
 * cell on each side and starts hidden.
 */
const prize = (column: number, row: number, color: string) =>
  sprite("prize", "panels/tile", { box: [cellLeft(column), cellTop(row), CELL.width, CELL.height] }, [
    sprite("icon_point", undefined, { box: [43, 10, 70, 70], fit: "contain" }),
    label("name", "", { box: [8, 84, 140, 36], fontSize: 22, color }),
    sprite("light", "activities/glow", { box: [-12, -12, 180, 156], active: false }),
  ]);

/**
 * The caller passes the width of the group less 36: 28 for the margins of the list and 4 of
 * padding on either side.
 */
function taskItem(width: number) {
  const { ink, faint } = edition().palette;
  // Narrow rows give the place of the icon to the text. At a width of 400 the text starts at 92
  // and has 180; at 340 it starts at 18 and has 194, more than in the wider row.
  const hasIcon = width > 360;
  const left = hasIcon ? 92 : 18;
  // The button starts at width - 122, so 128 leaves 6 between it and the text.
  const room = width - left - 128;
  return owned(
    HappySummerTaskItem,
    sprite("task_item", "panels/row", { box: [0, 0, width, 104] }, [
      sprite("icon", undefined, { box: [14, 18, 66, 66], active: hasIcon }),
      label("name", "", { box: [left, 14, room, 40], fontSize: 25, color: ink, align: "left" }),
      label("progress", "", { box: [left, 54, room, 32], fontSize: 21, color: faint, align: "left" }),
      secondaryButton("btn_task", "前往", {
        box: [width - 122, 13, 112, 74],
        fontSize: 27,
        guard: 1,
        click: "clickBtnTask",
      }),
      sprite("flag_taken", "activities/signed", { box: [width - 92, 24, 54, 54], active: false }),
    ]),
  );
}

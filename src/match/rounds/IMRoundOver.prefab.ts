/*
 * Lays out the screen after a round: the strip of stages on top, the player's standing below it,
 * and in the lower part the open tables or the mascot with the scores. The width is settled once
 * and handed to each part, which chooses its own arrangement from it. Stages and tables are
 * templates that are copied for as many as there are.
 */
import { pagedList } from "../../common/lists/PagedList.prefab";
import { type Edition, infoButton, type Palette, secondaryButton } from "../../core/kit";
import { widthBetween } from "../../core/utils/screen";
import { FittedPanel } from "../../core/widgets/FittedPanel";
import { digits, Layout, label, node, owned, richText, screen, sprite, template, use } from "../../engine";
import { roundScreen } from "../matchScreen.prefab";
import { IMRoundOver } from "./IMRoundOver";
import { IMRoundOverIcon } from "./IMRoundOverIcon";
import { IMTable } from "./IMTable";

/** Whether a panel has in lines what wider ones have side by side. */
const isNarrow = (width: number) => width < 1100;

/** Where the tables stand, or the cat and the scores. */
const LOWER = { top: 394, height: 332 };

export default ({ palette }: Edition) => {
  const width = widthBetween(0, 1536);
  // The strip starts with no width at the middle of the body and grows with its stages. Each is
  // 176 wide and overlaps the one before by 14, so they follow at steps of 162.
  const strip = [use(Layout, { spacingX: -14, resize: true }), use(FittedPanel)];
  return screen(
    IMRoundOver,
    roundScreen("IMRoundOver", width, [
      node("ndRound", { box: [width / 2, 112, 0, 60], with: strip }, [template("im_round_over_icon", stage)]),
      standing(width, palette),
      openTables(width, palette),
      ...scores(width, palette),
    ]),
  );
};

const stage = () =>
  owned(
    IMRoundOverIcon,
    sprite("im_round_over_icon", "match/stage-later", { box: [0, 0, 176, 60] }, [
      label("lb_round", "", { box: [30, 8, 124, 42], fontSize: 26 }),
    ]),
  );

/** What is waited for stands between the place and the button, or below if the longest words for it don't fit there. */
function standing(width: number, { faint, ink, paper }: Palette) {
  // Side by side, the tip runs from 412 to 244 before the right edge, 40 short of the button. At a
  // width of 1400 that is 744 for the text; below this it gets a line of its own under the place.
  const inLines = width < 1400;
  const top = inLines ? 16 : 40;
  return sprite("panel", "panels/sheet", { box: [0, 194, width, 176] }, [
    label("title", "当前排名：", { box: [40, top + 16, 160, 56], fontSize: 30, color: faint, align: "left" }),
    digits("lbCurRank", "", { box: [200, top, 180, 84], align: "left" }),
    sprite("line", "panels/plain", {
      box: inLines ? [40, 108, width - 80, 2] : [390, 32, 2, 104],
      color: paper.shade,
    }),
    richText("tip", "", {
      box: inLines ? [40, 116, width - 80, 44] : [412, 62, width - 656, 44],
      fontSize: 29,
      bold: true,
      color: ink,
      align: "center",
    }),
    infoButton("btn_score_detail", "战绩", {
      box: [width - 204, top + 2, 164, 80],
      fontSize: 32,
      active: false,
      click: "onClickScoreDetail",
    }),
  ]);
}

/** Tables that are drawn smaller leave room for more of them. */
function openTables(width: number, { cream, money }: Palette) {
  const columns = isNarrow(width) ? 2 : 3;
  // A column takes 488 for the table and 12 for the gap. The last gap falls away and 24 are added
  // at both sides, so two columns need 1036 and three need 1536.
  const drawn = 500 * columns + 36;
  const scale = width / drawn;
  // The height is divided by the scale so that it comes out as 332 after scaling. At a width of
  // 1100 three columns are drawn at about 0.72, and the panel is about 464 high before that.
  const height = LOWER.height / scale;
  const box = [0, LOWER.top, drawn, height] as const;
  return sprite("match_table", "panels/toast", { box, anchor: [0, 1], scale }, [
    richText("title", `正在比赛桌次 <color=${money}>点击可观战</color>`, {
      box: [drawn / 2 - 200, 12, 400, 44],
      fontSize: 28,
      color: cream,
      align: "center",
    }),
    pagedList(
      "sv_table",
      { box: [24, 60, drawn - 48, height - 70], columns, spacing: 12, empty: "", onPicture: true },
      table,
    ),
  ]);
}

/**
 * The width of 488 is what the 500 for each column in `openTables` rests on, so the two have to
 * change together.
 */
const table = () =>
  owned(
    IMTable,
    sprite("im_table_item", "panels/tile", { box: [0, 0, 488, 112] }, [
      sprite("desk", "match/desk", { box: [18, 14, 140, 84], fit: "contain" }),
      label("lb_table", "", { box: [170, 14, 146, 46], fontSize: 30 }),
      label("lb_play", "", { box: [170, 58, 146, 38], fontSize: 25, bold: false }),
      secondaryButton("btn_watch", "观战", { box: [326, 18, 144, 76], fontSize: 30, click: "onClickWatch" }),
    ]),
  );

/** Over the tables, or beside the cat. */
function scores(width: number, { faint, ink, paper }: Palette) {
  const inLines = isNarrow(width);
  // Four lines under each other need the narrow, high sheet; two by two they fit into a wide, low
  // one.
  const [sheet, height] = inLines ? [520, LOWER.height] : [940, 262];
  const score = (name: string, title: string, i: number) => {
    // For the last score, `i` = 3, this gives 60, 254 in lines, or 490, 156 in the second column
    // of the second row.
    const place = inLines ? [60, 68 + 62 * i] : [50 + 440 * (i % 2), 84 + 72 * (i >> 1)];
    return node(name, { box: [place[0]!, place[1]!, 400, 60] }, [
      label("title", title, { box: [0, 0, 220, 56], fontSize: 25, color: faint, align: "left" }),
      label("value", "", { box: [220, 0, 180, 56], fontSize: 28, color: ink, align: "right" }),
      sprite("line", "panels/plain", { box: [0, 58, 400, 2], color: paper.shade }),
    ]);
  };
  // The mascot stands in the middle of what the sheet leaves free: at a width of 1536 that is
  // (1536 - 940 - 320) / 2 = 138 from the left.
  const cat = (width - sheet - 320) / 2;
  return [
    sprite("mascot", "hall/mascot", { box: [cat, LOWER.top, 320, LOWER.height], fit: "contain" }),
    sprite(
      "tip_score_detail",
      "panels/sheet",
      { box: [width - sheet, LOWER.top, sheet, height], active: false },
      [
        label("title", "截止目前本场比赛战绩：", {
          box: [50, 22, 600, 44],
          fontSize: 28,
          color: faint,
          align: "left",
        }),
        score("dScore", "场 分：", 0),
        score("upLevel", "升级数：", 1),
        score("levelScore", "级 差 分：", 2),
        score("oppLevelScore", "对手级差分：", 3),
      ],
    ),
  ];
}

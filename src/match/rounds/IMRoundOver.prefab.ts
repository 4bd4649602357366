import { pagedList } from "../../common/lists/PagedList.prefab";
import { type Edition, infoButton, type Palette, secondaryButton } from "../../core/kit";
import { digits, Layout, label, node, owned, richText, screen, sprite, template, use } from "../../engine";
import { matchScreen } from "../matchScreen.prefab";
import { IMRoundOver } from "./IMRoundOver";
import { IMRoundOverIcon } from "./IMRoundOverIcon";
import { IMTable } from "./IMTable";
import { ROUND_WAYS } from "./roundWays";

export default ({ palette }: Edition) =>
  screen(
    IMRoundOver,
    matchScreen("IMRoundOver", ROUND_WAYS, [
      node("ndRound", { box: [812, 112, 0, 60], with: [use(Layout, { spacingX: -14, resize: true })] }, [
        template("im_round_over_icon", stage),
      ]),
      standing(palette),
      sprite("mascot", "hall/mascot", { box: [180, 394, 320, 332], fit: "contain" }),
      openTables(palette),
      scores(palette),
    ]),
  );

const stage = () =>
  owned(
    IMRoundOverIcon,
    sprite("im_round_over_icon", "match/stage-later", { box: [0, 0, 176, 60] }, [
      label("lb_round", "", { box: [30, 8, 124, 42], fontSize: 26 }),
    ]),
  );

function standing({ faint, ink, paper }: Palette) {
  return sprite("panel", "panels/sheet", { box: [44, 194, 1536, 176] }, [
    label("title", "当前排名：", { box: [40, 56, 160, 56], fontSize: 30, color: faint, align: "left" }),
    digits("lbCurRank", "", { box: [200, 40, 180, 84], align: "left" }),
    sprite("line", "panels/plain", { box: [390, 32, 2, 104], color: paper.shade }),
    richText("tip", "", { box: [412, 62, 880, 44], fontSize: 29, bold: true, color: ink, align: "center" }),
    infoButton("btn_score_detail", "战绩", {
      box: [1332, 42, 164, 80],
      fontSize: 32,
      active: false,
      click: "onClickScoreDetail",
    }),
  ]);
}

function openTables({ cream, money }: Palette) {
  return sprite("match_table", "panels/toast", { box: [44, 394, 1536, 332] }, [
    richText("title", `正在比赛桌次 <color=${money}>点击可观战</color>`, {
      box: [568, 12, 400, 44],
      fontSize: 28,
      color: cream,
      align: "center",
    }),
    pagedList(
      "sv_table",
      { box: [24, 60, 1488, 256], columns: 3, spacing: 12, empty: "", onPicture: true },
      table,
    ),
  ]);
}

const table = () =>
  owned(
    IMTable,
    sprite("im_table_item", "panels/tile", { box: [0, 0, 488, 116] }, [
      sprite("desk", "match/desk", { box: [18, 14, 140, 84], fit: "contain" }),
      label("lb_table", "", { box: [170, 14, 146, 46], fontSize: 30 }),
      label("lb_play", "", { box: [170, 58, 146, 38], fontSize: 25, bold: false }),
      secondaryButton("btn_watch", "观战", { box: [326, 18, 144, 76], fontSize: 30, click: "onClickWatch" }),
    ]),
  );

/** Over the tables, or beside the cat. */
function scores({ faint, ink, paper }: Palette) {
  const score = (name: string, title: string, left: number, top: number) =>
    node(name, { box: [left, top, 400, 60] }, [
      label("title", title, { box: [0, 0, 220, 56], fontSize: 25, color: faint, align: "left" }),
      label("value", "", { box: [220, 0, 180, 56], fontSize: 28, color: ink, align: "right" }),
      sprite("line", "panels/plain", { box: [0, 58, 400, 2], color: paper.shade }),
    ]);
  return sprite("tip_score_detail", "panels/sheet", { box: [640, 394, 940, 262], active: false }, [
    label("title", "截止目前本场比赛战绩：", {
      box: [50, 22, 600, 44],
      fontSize: 28,
      color: faint,
      align: "left",
    }),
    score("dScore", "场 分：", 50, 84),
    score("upLevel", "升级数：", 490, 84),
    score("levelScore", "级 差 分：", 50, 156),
    score("oppLevelScore", "对手级差分：", 490, 156),
  ]);
}

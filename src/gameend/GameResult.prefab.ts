/*
 * Lays out the screen at the end of a deal: title, both teams, the score line, the ways on and a
 * sheet that explains the multiple. Besides GameResult two more components own a part of the tree:
 * GameResultZone has nd_normal and GameResultMatch has nd_match. Those parts, the room buttons and
 * the sheet start inactive, so the bare layout shows no way on except btn_back. Labels without
 * text are left for the code to fill, and the click names must exist as handlers.
 */
import { resultTeams } from "../common/players/ResultTeams.prefab";
import { adCardTip } from "../common/videos/adCard.prefab";
import {
  type Edition,
  infoButton,
  type Palette,
  primaryButton,
  quietButton,
  secondaryButton,
} from "../core/kit";
import { button, Layout, label, node, owned, screen, sprite, use } from "../engine";
import { GameResult } from "./GameResult";
import { GameResultMatch } from "./GameResultMatch";
import { GameResultZone } from "./GameResultZone";

/**
 * The background and the body are siblings, so that each can be put out of sight without the other
 * when a finger on the screen uncovers the table. The sheet with the multiple comes last in the
 * body, to lie over the team panels.
 */
export default ({ palette }: Edition) =>
  screen(
    GameResult,
    node("game_result", [
      sprite("black_bg", "table/result-back-win", { fill: true, fit: "cover" }),
      node("body", [
        sprite("rays", "table/result-rays", { at: [812, 130], scale: 2 }),
        sprite("title", "table/result-win", { box: [512, 2, 600, 213] }),
        resultTeams("vs"),
        button(
          "detail_info",
          "panels/counter",
          { box: [592, 558, 440, 54], click: "onClickBtnScoreDetail" },
          [
            label("lb_basescore", "", { box: [20, 8, 180, 38], fontSize: 25, color: "#FFE9C4" }),
            label("lb_multiple", "", { box: [200, 8, 180, 38], fontSize: 25, color: "#FFD257" }),
            sprite("icon", "icons/glyph-info", { box: [388, 12, 30, 30] }),
          ],
        ),
        owned(GameResultZone, waysOn()),
        owned(
          GameResultMatch,
          node("nd_match", { active: false }, [
            label("lb_playnum", "", { at: [812, 584], fontSize: 30, color: palette.money }),
          ]),
        ),
        roomButtons(),
        button("btn_back", "buttons/back", {
          box: [44, 20, 88, 72],
          hold: "top left",
          click: "onClickBtnClose",
        }),
        multipleInfo(palette),
      ]),
    ]),
  );

/** A row of buttons at the foot, from the middle to both sides. */
const FOOT = { box: [812, 636, 0, 92], with: [use(Layout, { spacingX: 32, resize: true })] } as const;

/**
 * The order in the row is the order on the screen, so the richer zone in btn_update stands left of
 * 继续. Its caption is blank because it names the zone, as in 前往中级房.
 */
function waysOn() {
  // The quick charge button and the replay button stand outside the row, so its Layout doesn't
  // move them.
  return node("nd_normal", { active: false }, [
    node("nd_btns_normal", FOOT, [
      quietButton("btn_changedesk", "换桌", {
        box: [0, 0, 230, 92],
        fontSize: 36,
        click: "onClickBtnChangeDesk",
      }),
      infoButton("btn_update", "", { box: [0, 0, 300, 92], fontSize: 36, click: "onClickBtnUpdateZone" }),
      videoButton("btn_video_win", "赢了再赢"),
      videoButton("btn_video_lose", "补充金币"),
      primaryButton("btn_continue", "继续", {
        box: [0, 0, 260, 92],
        fontSize: 38,
        click: "onClickBtnContinue",
      }),
    ]),
    node("spared", { box: [244, 560, 332, 50], active: false }, [adCardTip("tip", { box: [0, 0, 332, 50] })]),
    secondaryButton("btn_fastcharge_lose", "", {
      box: [1064, 546, 220, 76],
      fontSize: 28,
      icon: "icons/gift",
      active: false,
      click: "onClickLoseFastChargeBtn",
    }),
    button(
      "btn_replay",
      "buttons/round",
      { box: [1504, 18, 76, 76], hold: "top right", click: "onClickBtnReplay" },
      [
        sprite("icon", "icons/glyph-play", { box: [18, 16, 42, 42] }),
        label("txt", "对局回放", { at: [38, 92], fontSize: 21, color: "#FFE9C4" }),
      ],
    ),
  ]);
}

/** With what the player gets for the video. */
function videoButton(name: string, text: string) {
  // Both video buttons share one handler, so the click alone doesn't tell a win from a loss.
  const options = { box: [0, 0, 300, 92], icon: "icons/video", click: "onClickBtnVideo" } as const;
  // The badge starts 24 above the button and is 36 high, so it overlaps the upper edge by 12.
  return secondaryButton(name, text, options, [
    sprite("bg_tip", "panels/badge", { box: [20, -24, 260, 36] }, [
      label("lb_tip", "", { box: [8, 2, 244, 30], fontSize: 21, color: "#FFFFFF" }),
    ]),
  ]);
}

function roomButtons() {
  // This row has the same place as the one in nd_normal, so the two must not be active together.
  return node("nd_btns_invite", { ...FOOT, active: false }, [
    quietButton("btn_exit", "退出", { box: [0, 0, 230, 92], fontSize: 36, click: "onClickBtnLeave" }),
    primaryButton("btn_ready", "准备", { box: [0, 0, 260, 92], fontSize: 38, click: "onClickBtnReady" }),
  ]);
}

/** What the multiple is made of, over the lower half of the panels. */
function multipleInfo({ alert, faint }: Palette) {
  // Two columns start at 40 and 360. With a width of 300 the first ends at 340, which leaves a gap
  // of 20.
  const line = (name: string, text: string, left: number, top: number) =>
    label(name, text, { box: [left, top, 300, 40], fontSize: 27, align: "left" });
  // Notes span the sheet: 600 of its 680, with 40 free on either side.
  const note = (name: string, text: string, top: number, color: string) =>
    label(name, text, { box: [40, top, 600, 36], fontSize: 24, align: "left", color });
  // The sheet ends at 268 + 280 = 548, so detail_info, which starts at 558, stays uncovered.
  // lb_product takes the worked sum, such as 总倍数=1*6*4=24, where the 4 is the factor for 双下 from
  // the note below it.
  return sprite("multiple_info", "panels/sheet", { box: [472, 268, 680, 280], active: false }, [
    line("title_totalscore", "", 40, 28),
    line("title_double", "", 360, 28),
    line("title_bomb", "", 40, 74),
    line("title_uplevel", "", 360, 74),
    note("lb_product", "", 126, alert),
    note("note_uplevel", "(双下x4，一三游x2，一四游x1)", 172, faint),
    note("note_score", "总得分：底分x升级倍数x加倍数", 212, faint),
  ]);
}

import { playerHead } from "../../common/players/PlayerHead.prefab";
import { type Edition, infoButton, type Palette } from "../../core/kit";
import { button, label, node, richText, screen, scrollView, sprite, template, use } from "../../engine";
import { matchScreen } from "../matchScreen.prefab";
import { HeadWall } from "./HeadWall";
import { IMSignup } from "./IMSignup";
import { signupEntry, startTime } from "./signupParts.prefab";

const WAYS = { back: "onClickBtnClose", rule: "onClickBtnRule", quit: "onClickQuitSignUp" };

export default ({ palette }: Edition) =>
  screen(
    IMSignup,
    matchScreen("IMSignup", WAYS, [
      awards(palette),
      wall(palette),
      rules(palette),
      infoButton("btn_show_sucess", "报名的人", {
        box: [840, 620, 220, 84],
        fontSize: 30,
        active: false,
        click: "onClickBtnShowSignSucess",
      }),
      startTime("time_node", {
        box: [1008, 372, 360, 98],
        color: palette.ink,
        hidesDate: true,
        active: false,
      }),
      signupEntry("entry", { box: [1008, 610, 360, 104] }),
    ]),
  );

function awards({ alert, cream }: Palette) {
  const place = (rank: number, middle: number, top: number, k = 1) =>
    sprite(`award_${rank}`, "panels/tile", { box: [middle - 84 * k, top, 168 * k, 160 * k], active: false }, [
      sprite("icon", undefined, { box: [34 * k, 10 * k, 100 * k, 100 * k], fit: "contain" }),
      label("txt", "", { box: [8, 110 * k, 168 * k - 16, 32], fontSize: 24, color: alert }),
    ]);
  return node("awards", [
    place(2, 177, 216),
    place(3, 633, 236),
    place(1, 405, 156, 1.1),
    sprite("podium", "match/podium", { box: [60, 330, 690, 180] }),
    sprite("others", "panels/toast", { box: [64, 528, 682, 188], anchor: [0.5, 1], active: false }, [
      scrollView("awardScrollView", { box: [20, 16, 642, 156], hold: "stretch", layout: { spacingY: 10 } }, [
        template("award", () =>
          richText("award", "", { box: [0, 0, 642, 40], fontSize: 27, color: cream, align: "center" }),
        ),
      ]),
    ]),
  ]);
}

function wall({ ink }: Palette) {
  return sprite("nd_signup_sucess", "panels/sheet", { box: [44, 110, 716, 610], active: false }, [
    label("title", "报名成功", { box: [200, 20, 316, 52], fontSize: 34, color: ink, tracking: 3 }),
    sprite("inset", "panels/inset", { box: [30, 86, 656, 492] }),
    scrollView(
      "sv_head",
      {
        box: [34, 90, 648, 484],
        layout: { type: "grid", columns: 5, spacingX: 18, spacingY: 10, padding: 16 },
        with: [use(HeadWall)],
      },
      [template("head", () => playerHead("head", { box: [0, 0, 108, 108] }))],
    ),
    button("btn_hide", "buttons/close", { box: [656, -18, 80, 80], click: "onClickBtnHideSignSucess" }),
  ]);
}

function rules({ cream, faint, ink, paper }: Palette) {
  const fact = (name: string, caption: string, column: number, line: number) => {
    const left = column ? 410 : 40;
    const width = column ? 334 : 310;
    const top = 28 + 64 * line;
    return [
      label(`caption_${name}`, caption, {
        box: [left, top, 110, 50],
        fontSize: 25,
        color: faint,
        align: "left",
      }),
      label(name, "", { box: [left + 114, top, width - 114, 50], fontSize: 27, color: ink, align: "right" }),
      sprite("line", "panels/plain", { box: [left, top + 54, width, 2], color: paper.shade }),
    ];
  };
  return sprite("nd_rule", "panels/sheet", { box: [796, 110, 784, 488], active: false }, [
    ...fact("lb_players", "人数:", 0, 0),
    ...fact("lb_play", "玩法:", 1, 0),
    ...fact("lb_win", "输赢:", 0, 1),
    ...fact("lb_rounds", "轮数:", 1, 1),
    ...fact("lb_fee", "报名条件:", 0, 2),
    ...fact("lb_begin", "开赛:", 1, 2),
    sprite("inset", "panels/inset", { box: [40, 242, 704, 212] }),
    sprite("plate", "hall/label", { box: [302, 396, 180, 40] }),
    sprite("icon", "icons/glyph-friends", { box: [318, 401, 30, 30], color: cream }),
    label("signup_cnt", "0/0", { box: [354, 398, 118, 36], fontSize: 25, color: cream }),
  ]);
}

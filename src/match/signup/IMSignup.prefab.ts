/*
 * Lays out the sign-up screen in one of two arrangements, chosen by the shape of the display. The
 * chosen set of boxes is handed to the builders of the awards, the wall of heads and the rules,
 * which place their parts from it. Several parts start inactive, and IMSignup turns them on once
 * it has data for them. It finds them by path, so a renamed or moved node breaks its lookups.
 */
import { playerHead } from "../../common/players/PlayerHead.prefab";
import { type Edition, infoButton, type Palette } from "../../core/kit";
import { isSquare } from "../../core/utils/screen";
import { button, label, node, richText, screen, scrollView, sprite, template, use } from "../../engine";
import { matchScreen } from "../matchScreen.prefab";
import { HeadWall } from "./HeadWall";
import { IMSignup } from "./IMSignup";
import { signupEntry, startTime } from "./signupParts.prefab";

/**
 * The values are names of methods on the screen class, so renaming such a handler means changing
 * it here too.
 */
const WAYS = { back: "onClickBtnClose", rule: "onClickBtnRule", quit: "onClickQuitSignUp" };

/** The awards, and who comes, stand beside the rules. */
const WIDE = {
  others: [64, 528, 682, 188],
  wall: { box: [44, 110, 716, 610], columns: 5, spacingX: 18 },
  rules: [796, 110, 784, 488],
  soon: [40, 242, 704, 212],
  wallButton: [840, 620, 220, 84],
  entry: [1008, 610, 360, 104],
} as const;

/** They stand above them. */
const SQUARE = {
  others: [790, 330, 466, 188],
  wall: { box: [44, 134, 1212, 414], columns: 9, spacingX: 17 },
  rules: [44, 564, 1212, 254],
  soon: [780, 28, 392, 186],
  wallButton: [206, 846, 220, 84],
  entry: [470, 836, 360, 104],
} as const;

/**
 * Both arrangements have the same keys, which lets the builders take either without asking which
 * it is.
 */
type Places = typeof WIDE | typeof SQUARE;

export default ({ palette }: Edition) => {
  // Read each time the screen is built, not when the module loads.
  const places = isSquare() ? SQUARE : WIDE;
  const { rules: sheet, soon, wallButton, entry } = places;
  // The countdown hangs in the body beside the rules sheet, not inside it, because its class looks
  // for body/time_node. The box called soon is relative to the sheet, so the sheet's corner is
  // added, and 180 is half the width of 360. In WIDE the left edge is 796 + 40 + 352 - 180 = 1008
  // and the top 110 + 242 + 20 = 372.
  const time = [sheet[0] + soon[0] + soon[2] / 2 - 180, sheet[1] + soon[1] + 20, 360, 98] as const;
  return screen(
    IMSignup,
    matchScreen("IMSignup", WAYS, [
      awards(places, palette),
      wall(places, palette),
      rules(places, palette),
      infoButton("btn_show_sucess", "报名的人", {
        box: wallButton,
        fontSize: 30,
        active: false,
        click: "onClickBtnShowSignSucess",
      }),
      startTime("time_node", { box: time, color: palette.ink, hidesDate: true, active: false }),
      signupEntry("entry", { box: entry }),
    ]),
  );
};

function awards({ others: [left, top, width, height] }: Places, { alert, cream }: Palette) {
  // Draws one podium place around its middle, scaled by k. The first place, with 1.1, is 184.8
  // wide and starts at 405 - 92.4 = 312.6. Its label keeps a margin of 8 on either side whatever
  // the scale, and its font does not grow.
  const place = (rank: number, middle: number, top: number, k = 1) =>
    sprite(`award_${rank}`, "panels/tile", { box: [middle - 84 * k, top, 168 * k, 160 * k], active: false }, [
      sprite("icon", undefined, { box: [34 * k, 10 * k, 100 * k, 100 * k], fit: "contain" }),
      label("txt", "", { box: [8, 110 * k, 168 * k - 16, 32], fontSize: 24, color: alert }),
    ]);
  // The nodes award_1 to award_3 stay hidden until an award for that rank arrives. The height of
  // the others panel is only a start value: IMSignup sets it by the number of awards in the list.
  return node("awards", [
    place(2, 177, 216),
    place(3, 633, 236),
    place(1, 405, 156, 1.1),
    sprite("podium", "match/podium", { box: [60, 330, 690, 180] }),
    sprite("others", "panels/toast", { box: [left, top, width, height], anchor: [0.5, 1], active: false }, [
      scrollView(
        "awardScrollView",
        { box: [20, 16, width - 40, height - 32], hold: "stretch", layout: { spacingY: 10 } },
        [
          template("award", () =>
            richText("award", "", {
              box: [0, 0, width - 40, 40],
              fontSize: 27,
              color: cream,
              align: "center",
            }),
          ),
        ],
      ),
    ]),
  ]);
}

/**
 * What is left of the entry beside box goes into the grid as it is. The columns just fit: in WIDE
 * the list is 716 - 68 = 648 wide, less 32 of padding 616, and five heads of 108 with four gaps of
 * 18 take 612. Change the head size, the gaps or the columns together.
 */
function wall({ wall: { box, ...grid } }: Places, { ink }: Palette) {
  const [, , width, height] = box;
  return sprite("nd_signup_sucess", "panels/sheet", { box, active: false }, [
    label("title", "报名成功", {
      box: [width / 2 - 158, 20, 316, 52],
      fontSize: 34,
      color: ink,
      tracking: 3,
    }),
    sprite("inset", "panels/inset", { box: [30, 86, width - 60, height - 118] }),
    scrollView(
      "sv_head",
      {
        box: [34, 90, width - 68, height - 126],
        layout: { type: "grid", ...grid, spacingY: 10, padding: 16 },
        with: [use(HeadWall)],
      },
      [template("head", () => playerHead("head", { box: [0, 0, 108, 108] }))],
    ),
    button("btn_hide", "buttons/close", {
      box: [width - 60, -18, 80, 80],
      click: "onClickBtnHideSignSucess",
    }),
  ]);
}

function rules({ rules: box, soon }: Places, { cream, faint, ink, paper }: Palette) {
  const middle = soon[0] + soon[2] / 2;
  // The plate with the count is 40 high, so 58 up from the lower edge of the inset leaves 18 free
  // beneath it.
  const foot = soon[1] + soon[3] - 58;
  // Makes a caption, a value and a line under both, in a grid of two columns with 64 between
  // lines. The third line starts at 28 + 128 = 156. The name has to be a key of FACTS in IMSignup,
  // which looks up a label for each of its keys.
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
  return sprite("nd_rule", "panels/sheet", { box, active: false }, [
    ...fact("lb_players", "人数:", 0, 0),
    ...fact("lb_play", "玩法:", 1, 0),
    ...fact("lb_win", "输赢:", 0, 1),
    ...fact("lb_rounds", "轮数:", 1, 1),
    ...fact("lb_fee", "报名条件:", 0, 2),
    ...fact("lb_begin", "开赛:", 1, 2),
    sprite("inset", "panels/inset", { box: soon }),
    sprite("plate", "hall/label", { box: [middle - 90, foot, 180, 40] }),
    sprite("icon", "icons/glyph-friends", { box: [middle - 74, foot + 5, 30, 30], color: cream }),
    label("signup_cnt", "0/0", { box: [middle - 38, foot + 2, 118, 36], fontSize: 25, color: cream }),
  ]);
}

import { digitsInput } from "../../common/digitsInput";
import { type Edition, type Palette, primaryButton, radio, topBar } from "../../core/kit";
import {
  BlockInput,
  button,
  editBox,
  Layout,
  label,
  node,
  screen,
  sprite,
  ToggleGroup,
  use,
} from "../../engine";
import { EMatchMode, EMatchSignType, LONGEST_MATCH_NAME, MATCH_SIZES } from "../../wire/matches";
import { type Choice, IMCreateMatch } from "./IMCreateMatch";

/** Two columns of lines, whose captions end before these. */
const LEFT = 252;
const RIGHT = 1016;
const LINE = 78;
const top = (line: number) => 20 + LINE * line;

export default ({ palette }: Edition) =>
  screen(
    IMCreateMatch,
    node("im_creatematch", [
      sprite("bg", "panels/page", { fill: true, fit: "cover", with: [use(BlockInput)] }),
      node("body", { box: [0, 122, 1624, 614] }, [
        sprite("sheet", "panels/sheet", { box: [44, 0, 1536, 498] }),
        ...fields(palette),
        primaryButton("btn_create", "免费创建", {
          box: [652, 514, 320, 96],
          fontSize: 38,
          click: "onClickCreateMatch",
          guard: 1,
        }),
      ]),
      topBar({ title: "创建比赛", back: "onClickBtnClose" }),
    ]),
  );

function fields(palette: Palette) {
  const { ink, paper } = palette;
  const caption = (text: string, end: number, line: number) =>
    label("caption", text, {
      box: [end - 400, top(line), 400, 68],
      fontSize: 27,
      align: "right",
      color: palette.faint,
    });
  const input = (name: string, hint: string, left: number, kind: Partial<ReturnType<typeof digitsInput>>) =>
    editBox(name, hint, { box: [left, top(0), 500, 68], ...kind, fontSize: 26, color: ink });
  const text = (words: string, left: number, width: number) =>
    label("words", words, { box: [left, top(3), width, 68], fontSize: 26, color: ink });
  return [
    caption("比赛名称 :", LEFT, 0),
    input("editMatchName", "点击输入比赛名称，最多16个汉字", LEFT + 20, { maxLength: LONGEST_MATCH_NAME }),
    caption("开赛日期 :", LEFT, 1),
    picked("lb_date", LEFT + 20, 1, 340, "onClickSelectDate"),
    caption("开赛时间 :", LEFT, 2),
    picked("lb_time", LEFT + 20, 2, 340, "onClickSelectTime"),
    caption("比赛模式 :", LEFT, 3),
    choices("matchMode", LEFT + 24, 3, { 积分赛: EMatchMode.ePoints, 淘汰赛: EMatchMode.eElimination }, 67),
    caption("参赛方式 :", LEFT, 4),
    choices("signType", LEFT + 24, 4, { 单人参赛: EMatchSignType.eSingle, 组队参赛: EMatchSignType.eTeam }),

    caption("设置密码 :", RIGHT, 0),
    input("editPassword", "点击输入6位数字", RIGHT + 20, digitsInput(6)),
    caption("比赛轮次 :", RIGHT, 1),
    picked("lb_round", RIGHT + 20, 1, 240, "onClickSelectRound"),
    caption("是否进贡 :", RIGHT, 2),
    choices("tributeLimit", RIGHT + 24, 2, { 是: 0, 否: 1 }, 60),
    caption("暂停休息（可选） :", RIGHT, 3),
    text("在第", 1036, 56),
    picked("lb_rest_round", 1094, 3, 96, "onClickSelectRest"),
    text("轮结束，休息", 1196, 162),
    picked("lb_rest", 1364, 3, 106, "onClickSelectRest"),
    text("分钟", 1476, 60),
    caption("比赛是否显示自己昵称和头像 :", 1186, 4),
    choices("individual", 1214, 4, { 否: 0, 是: 1 }, 60),

    sprite("line", "panels/plain", { box: [84, 408, 1456, 2], color: paper.shade }),
    caption("最大参赛人数 :", LEFT, 5),
    choices("maxPlayer", LEFT + 24, 5, Object.fromEntries(MATCH_SIZES.map((size) => [size, size])), 30, 25),
  ];
}

/** Shows what a dialog has set, and opens it. */
function picked(name: string, left: number, line: number, width: number, click: string) {
  return button(name, "panels/input", { box: [left, top(line), width, 68], click }, [
    label("txt", "", { box: [12, 8, width - 58, 52], fontSize: 28 }),
    sprite("arrow", "icons/glyph-arrow", { box: [width - 46, 17, 34, 34], color: "#B98F56" }),
  ]);
}

/** Radio buttons by their words, each with the value that it stands for. */
function choices(
  name: Choice,
  left: number,
  line: number,
  values: Readonly<Record<string, number>>,
  spacingX = 40,
  fontSize = 27,
) {
  const row = use(Layout, { spacingX, resize: true });
  return node(
    name,
    { box: [left, top(line) - 2, 0, 72], anchor: [0, 0.5], with: [use(ToggleGroup), row] },
    Object.entries(values).map(([text, value]) =>
      radio(`${value}`, text, { click: "onClickChoice", data: `${name} ${value}`, fontSize }),
    ),
  );
}

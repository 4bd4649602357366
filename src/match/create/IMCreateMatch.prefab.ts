/*
 * Lays out the form for creating a match, in one of two arrangements chosen by the shape of the
 * screen. A table of places gives each caption its end and its line, and whatever follows a
 * caption is set from that same spot, so moving an entry moves both. Small builders turn spots
 * into captions, inputs, buttons that open a dialog and rows of radio buttons. Clicks are passed
 * by name to IMCreateMatch, and radio buttons add which choice and value they stand for.
 */
import { digitsInput } from "../../common/digitsInput";
import { type Edition, type Palette, primaryButton, radio, topBar } from "../../core/kit";
import { isSquare } from "../../core/utils/screen";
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

/** Where a caption ends that something follows, and in which line. */
type Spot = readonly [end: number, line: number];

/**
 * Positions are within the body, and lines count from 0.
 */
interface Places {
  body: readonly [left: number, top: number, width: number, height: number];
  /** The columns. What is too long for them has a place of its own. */
  left: number;
  right: number;
  /** How wide the player writes. */
  name: number;
  password: number;
  signType: Spot;
  rest: Spot;
  individual: Spot;
  size: Spot;
  /** As if a caption ended there. */
  sizes: Spot;
  sizeSpacing: number;
}

const WIDE: Places = {
  body: [0, 122, 1624, 614],
  left: 252,
  right: 1016,
  name: 500,
  password: 500,
  signType: [252, 4],
  rest: [1016, 3],
  individual: [1186, 4],
  size: [252, 5],
  sizes: [252, 5],
  sizeSpacing: 30,
};

/**
 * Narrower but taller: the way of signing up moves to the right column, the long captions get
 * lines of their own, and the sizes go below their caption instead of beside it.
 */
const SQUARE: Places = {
  body: [162, 28, 1300, 770],
  left: 222,
  right: 830,
  name: 436,
  password: 372,
  signType: [830, 3],
  rest: [460, 4],
  individual: [460, 5],
  size: [261, 6],
  sizes: [60, 7],
  sizeSpacing: 17,
};

const LINE = 78;
const top = (line: number) => 20 + LINE * line;

export default ({ palette }: Edition) => {
  const places = isSquare() ? SQUARE : WIDE;
  // The sheet leaves 116 of the height for the button below. In SQUARE it is 770 - 116 = 654 high,
  // and the last line, 7, ends at 566 + 68 = 634.
  const [, , width, height] = places.body;
  return screen(
    IMCreateMatch,
    node("im_creatematch", [
      sprite("bg", "panels/page", { fill: true, fit: "cover", with: [use(BlockInput)] }),
      node("body", { box: places.body }, [
        sprite("sheet", "panels/sheet", { box: [44, 0, width - 88, height - 116] }),
        ...fields(places, palette),
        primaryButton("btn_create", "免费创建", {
          box: [width / 2 - 160, height - 100, 320, 96],
          fontSize: 38,
          click: "onClickCreateMatch",
          guard: 1,
        }),
      ]),
      topBar({ title: "创建比赛", back: "onClickBtnClose" }),
    ]),
  );
};

function fields(places: Places, { faint, ink, paper }: Palette) {
  const { body, left, right, rest, size } = places;
  // The box reaches 400 to the left of the end and may overlap the column before it; aligned to
  // the right, the words themselves stay near the end.
  const caption = (text: string, [end, line]: Spot) =>
    label("caption", text, {
      box: [end - 400, top(line), 400, 68],
      fontSize: 27,
      align: "right",
      color: faint,
    });
  // Starts 20 after the caption's end. Font size and color come after kind and so win over it.
  const input = (
    name: string,
    hint: string,
    [end, line]: Spot,
    width: number,
    kind: Partial<ReturnType<typeof digitsInput>>,
  ) => editBox(name, hint, { box: [end + 20, top(line), width, 68], ...kind, fontSize: 26, color: ink });
  // Moves along the line of the rest setting, whose words and buttons form one sentence. Each
  // offset must clear the piece before: the first words take 56, so the button follows at 58, and
  // its 96 end at 154, before the words at 160.
  const inRest = (offset: number): Spot => [rest[0] + offset, rest[1]];
  const text = (words: string, [end, line]: Spot, width: number) =>
    label("words", words, { box: [end + 20, top(line), width, 68], fontSize: 26, color: ink });
  // Mind the values of yes and no: for tributeLimit yes is 0, for individual it is 1.
  return [
    caption("比赛名称 :", [left, 0]),
    input("editMatchName", "点击输入比赛名称，最多16个汉字", [left, 0], places.name, {
      maxLength: LONGEST_MATCH_NAME,
    }),
    caption("开赛日期 :", [left, 1]),
    picked("lb_date", [left, 1], 340, "onClickSelectDate"),
    caption("开赛时间 :", [left, 2]),
    picked("lb_time", [left, 2], 340, "onClickSelectTime"),
    caption("比赛模式 :", [left, 3]),
    choices("matchMode", [left, 3], { 积分赛: EMatchMode.ePoints, 淘汰赛: EMatchMode.eElimination }, 67),
    caption("参赛方式 :", places.signType),
    choices("signType", places.signType, {
      单人参赛: EMatchSignType.eSingle,
      组队参赛: EMatchSignType.eTeam,
    }),

    caption("设置密码 :", [right, 0]),
    input("editPassword", "点击输入6位数字", [right, 0], places.password, digitsInput(6)),
    caption("比赛轮次 :", [right, 1]),
    picked("lb_round", [right, 1], 240, "onClickSelectRound"),
    caption("是否进贡 :", [right, 2]),
    choices("tributeLimit", [right, 2], { 是: 0, 否: 1 }, 60),
    caption("暂停休息（可选） :", rest),
    text("在第", rest, 56),
    picked("lb_rest_round", inRest(58), 96, "onClickSelectRest"),
    text("轮结束，休息", inRest(160), 162),
    picked("lb_rest", inRest(328), 106, "onClickSelectRest"),
    text("分钟", inRest(440), 60),
    caption("比赛是否显示自己昵称和头像 :", places.individual),
    choices("individual", places.individual, { 否: 0, 是: 1 }, 60),

    sprite("line", "panels/plain", { box: [84, top(size[1]) - 2, body[2] - 168, 2], color: paper.shade }),
    caption("最大参赛人数 :", size),
    choices(
      "maxPlayer",
      places.sizes,
      Object.fromEntries(MATCH_SIZES.map((size) => [size, size])),
      places.sizeSpacing,
      25,
    ),
  ];
}

/** Shows what a dialog has set, and opens it. */
function picked(name: string, [end, line]: Spot, width: number, click: string) {
  // The text runs from 12 to width - 46, just where the arrow begins, so a button 96 wide has 38
  // for its text.
  return button(name, "panels/input", { box: [end + 20, top(line), width, 68], click }, [
    label("txt", "", { box: [12, 8, width - 58, 52], fontSize: 28 }),
    sprite("arrow", "icons/glyph-arrow", { box: [width - 46, 17, 34, 34], color: "#B98F56" }),
  ]);
}

/** Radio buttons by their words, each with the value that it stands for. */
function choices(
  name: Choice,
  [end, line]: Spot,
  values: Readonly<Record<string, number>>,
  spacingX = 40,
  fontSize = 27,
) {
  // The row starts with no width and is resized to its buttons; the anchor at the left keeps its
  // start in place.
  const row = use(Layout, { spacingX, resize: true });
  // Object.entries puts whole-number keys in ascending order, so the sizes run from small to large
  // however they are listed; the worded choices keep the order in which they are written.
  return node(
    name,
    { box: [end + 24, top(line) - 2, 0, 72], anchor: [0, 0.5], with: [use(ToggleGroup), row] },
    Object.entries(values).map(([text, value]) =>
      radio(`${value}`, text, { click: "onClickChoice", data: `${name} ${value}`, fontSize }),
    ),
  );
}

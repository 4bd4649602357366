/*
 * Builds the right half of the gallery, with buttons, toggles, fields and lists that can be tried
 * by hand. Nodes name the method of Controls that a touch calls in click, and its argument in
 * data, so a renamed method needs its strings changed too. What arrives is written to the label on
 * top.
 */
import { dangerButton, infoButton, primaryButton, quietButton, secondaryButton } from "../../src/core/kit";
import {
  Button,
  Component,
  editBox,
  Label,
  label,
  type Node,
  node,
  owned,
  type PictureName,
  ProgressBar,
  progressBar,
  Rows,
  rows,
  ScrollView,
  scrollView,
  sprite,
  ToggleGroup,
  toggle,
  tween,
  use,
} from "../../src/engine";

/** Answers to every touch, so that one sees it arrive. */
class Controls extends Component {
  /**
   * Makes each message differ from the last, so that a second tap on the same button shows as
   * well: "提示 · 1" becomes "提示 · 2".
   */
  private taps = 0;

  override onLoad(): void {
    // The rows are built with an empty text, which is filled in here from the items, the numbers 1
    // to 200.
    const list = this.part("list", Rows<number>);
    list.fill = (row, game) => {
      row.child("txt")!.get(Label)!.text = `第${game}局`;
    };
    list.items = Array.from({ length: 200 }, (_, index) => index + 1);
  }

  override start(): void {
    this.load();
  }

  say(text: string): void {
    this.part("told", Label).text = `${text} · ${++this.taps}`;
  }

  /**
   * Runs once at the start and again with each tap on the load button, hence the step back to 0
   * before the bar grows to 0.72.
   */
  load(): void {
    const bar = this.part("bar", ProgressBar);
    bar.progress = 0;
    tween(bar).to(1.5, { progress: 0.72 }, { ease: "quadOut" }).start();
  }

  toEnd(): void {
    this.part("list", ScrollView).scrollToBottom(0.5);
  }
}

const TABS = ["经典", "比赛", "好友"];

/** What the engine lets a finger do. */
export function controls(): Node {
  return owned(
    Controls,
    node("controls", { box: [836, 24, 744, 702] }, [
      label("told", "点一点", { box: [0, 0, 744, 40], color: "#C4301F" }),
      ...buttons(),
      ...toggles(),
      ...fields(),
      ...lists(),
    ]),
  );
}

function buttons(): Node[] {
  // Six buttons fill the width: each is 114 wide with a gap of 12, and the last begins at 5 × 126
  // = 630 and ends at 744.
  const tap = (index: number, data: string) =>
    ({ box: [index * 126, 48, 114, 84], click: "say", data, fontSize: 30 }) as const;
  // Carries a click like the others, so that a touch getting through in spite of interactable
  // being false would show in the label.
  const off = quietButton("off", "等待", tap(5, "等待"));
  off.get(Button)!.interactable = false;
  return [
    primaryButton("primary", "出牌", tap(0, "出牌")),
    secondaryButton("secondary", "提示", tap(1, "提示")),
    infoButton("info", "分享", tap(2, "分享")),
    quietButton("quiet", "不出", tap(3, "不出")),
    dangerButton("danger", "离开", tap(4, "离开")),
    off,
  ];
}

function toggles(): Node[] {
  return [
    toggle("switch", { box: [0, 150, 108, 72], checked: true, click: "say", data: "开关" }),
    toggle("check", {
      box: [130, 150, 60, 72],
      on: "buttons/check-on",
      off: "buttons/check-off",
      click: "say",
      data: "勾选",
    }),
    node(
      "tabs",
      { box: [220, 146, 524, 80], with: [use(ToggleGroup)] },
      TABS.map((text, index) =>
        toggle(text, {
          box: [index * 176, 0, 168, 80],
          on: tabFace("buttons/tab-on", text, "#FFF3D0"),
          off: tabFace("buttons/tab-off", text, "#7A4A1E"),
          checked: index === 0,
          click: "say",
          data: text,
        }),
      ),
    ),
  ];
}

/**
 * Called twice for each tab, as the chosen and the unchosen state each need a node of their own.
 */
function tabFace(picture: PictureName, text: string, color: string): Node {
  return sprite("face", picture, { fill: true }, [label("txt", text, { fontSize: 32, color })]);
}

function fields(): Node[] {
  return [
    editBox("name", "请输入你的昵称", { box: [0, 244, 364, 72], maxLength: 7 }),
    editBox("code", "六位数字密码", {
      box: [380, 244, 364, 72],
      maxLength: 6,
      password: true,
      inputMode: "numeric",
    }),
    editBox("letter", "问题内容", { box: [0, 330, 364, 130], multiline: true }),
    progressBar("bar", { box: [380, 340, 364, 28] }),
    secondaryButton("load", "加载", { box: [380, 380, 174, 80], click: "load", fontSize: 30 }),
    quietButton("end", "到底", { box: [570, 380, 174, 80], click: "toEnd", fontSize: 30 }),
  ];
}

function lists(): Node[] {
  // A function and not a node, since the list needs more than one row. The name "txt" is what
  // Controls looks for when it fills them.
  const row = () =>
    sprite("row", "panels/row", { box: [0, 0, 364, 100] }, [
      label("txt", "", { box: [24, 30, 150, 36], align: "left" }),
      secondaryButton("look", "回放", {
        box: [210, 12, 134, 72],
        click: "say",
        data: "回放",
        fontSize: 28,
      }),
    ]);
  // Eight heads of 120 with seven gaps of 12 take 1044, far more than the 364 in view, so there is
  // something to scroll.
  const heads = [1, 2, 3, 4, 5, 6, 7, 8] as const;
  return [
    rows("list", { box: [0, 474, 364, 228], spacing: 10 }, row),
    scrollView(
      "heads",
      { box: [380, 474, 364, 130], direction: "horizontal", layout: { spacingX: 12 } },
      heads.map((head) => sprite(`head${head}`, `heads/${head}`, { box: [0, 0, 120, 120] })),
    ),
  ];
}

/*
 * Lays out the left half of the gallery as fixed samples in four bands: stretched panels, plain
 * texts, rich texts with digits, and pictures. Nothing here reacts to a touch. Names matter little
 * except for the picture called remote, which stays without content until Gallery finds it by its
 * path and gives it an address.
 */
import { digits, label, mask, type Node, node, richText, sprite } from "../../src/engine";

/** What the engine draws by itself: pictures in every shape, text in every look. */
export function display(): Node {
  return node("display", { box: [44, 24, 744, 702] }, [
    ...stretched(),
    ...texts(),
    ...richTexts(),
    ...pictures(),
  ]);
}

/** One picture, however large. */
function stretched(): Node[] {
  // The dialog panel appears at 176 by 146 and at 340 by 160, side by side, so that a border
  // distorted by the larger box catches the eye. The tiny button and the flat counter try the
  // other end, boxes with little room for a border.
  return [
    sprite("small", "panels/dialog", { box: [0, 0, 176, 146] }),
    sprite("wide", "panels/dialog", { box: [188, 0, 340, 160] }, [
      label("title", "温馨提示", {
        at: [170, 45],
        fontSize: 40,
        color: "#FFF3D0",
        tracking: 4,
        outline: { color: "#8A1A12", width: 6 },
      }),
      label("text", "确定要离开牌桌吗？", { at: [170, 124] }),
    ]),
    sprite("tiny", "buttons/primary", { box: [540, 0, 60, 50] }),
    sprite("flat", "panels/counter", { box: [612, 0, 132, 50] }, [
      label("text", "128.65万", { box: [10, 0, 112, 50], color: "#FFF3D0" }),
    ]),
    sprite("bubble", "panels/bubble", { box: [540, 60, 204, 100] }, [
      label("text", "快点吧，等到花儿都谢了", { box: [20, 8, 168, 62], fontSize: 24 }),
    ]),
  ];
}

function texts(): Node[] {
  // Three samples go through three values each of align, valign and overflow. The overflow also
  // names the node and opens its text, so that one sees on the page which rule is at work.
  const columns = [
    { align: "left", valign: "top", overflow: "wrap" },
    { align: "center", valign: "middle", overflow: "shrink" },
    { align: "right", valign: "bottom", overflow: "clip" },
  ] as const;
  // One short text in each look, all on one line, to be compared with the bold one at the left.
  return [
    node("looks", { box: [0, 172, 744, 40] }, [
      label("bold", "粗体Aa1", { at: [60, 20] }),
      label("plain", "常规Aa1", { at: [180, 20], bold: false }),
      label("italic", "斜体Aa1", { at: [300, 20], italic: true }),
      label("underlined", "下划线Aa1", { at: [430, 20], underline: true, color: "#C4301F" }),
      label("wide", "字距", { at: [550, 20], tracking: 12 }),
      label("outlined", "描边", {
        at: [670, 20],
        fontSize: 34,
        color: "#FFFFFF",
        outline: { color: "#0B5A43", width: 4 },
      }),
    ]),
    ...columns.map((look, column) =>
      sprite(look.overflow, "panels/inset", { box: [column * 252, 222, 240, 110] }, [
        label("text", `${look.overflow}：春眠不觉晓，处处闻啼鸟。夜来风雨声。`, {
          box: [12, 10, 216, 90],
          fontSize: 24,
          ...look,
        }),
      ]),
    ),
  ];
}

function richTexts(): Node[] {
  // Mixes nested tags with a closing tag cut short to one letter, a bare less-than sign, an
  // escaped ampersand and a tag with an unknown name. The last words of the text say that the
  // unknown one is shown all the same.
  return [
    richText(
      "rich",
      "恭喜<color=#1D6FB8><b>江淮小王子</b></color>在<b>比赛场</b>夺得<size=40><color=#C4301F>冠<b>军</b></c></size>，" +
        "获得<u>50元<i>话费券</i></u>！<br/>1 < 2 &amp; <未知>照样显示",
      { box: [0, 350, 400, 130], align: "left" },
    ),
    digits("gold", "+128,560万", { box: [420, 346, 324, 64] }),
    digits("silver", "−3.2亿×4", { box: [420, 416, 324, 64], set: "silver" }),
  ];
}

function pictures(): Node[] {
  // The same head goes into four equal boxes of 116 by 70, once for each fit. The inset behind it
  // shows where a fit leaves room, and the mask cuts off what reaches beyond.
  const fits = ["natural", "stretch", "cover", "contain"] as const;
  // From the gift on, pictures stand beside a changed copy of themselves: grey, tinted, or turned
  // the other way and half faded.
  return [
    ...fits.map((fit, index) =>
      mask(fit, { box: [index * 126, 500, 116, 70] }, [
        sprite("back", "panels/inset", { fill: true }),
        sprite("head", "heads/4", { box: [0, 0, 116, 70], fit }),
      ]),
    ),
    mask("round", { box: [504, 494, 84, 84], shape: "round" }, [sprite("head", "heads/3", { fill: true })]),
    sprite("remote", undefined, { box: [600, 500, 144, 70], fit: "contain" }),
    sprite("colored", "icons/gift", { at: [48, 640] }),
    sprite("grey", "icons/gift", { at: [150, 640], grey: true }),
    sprite("greyButton", "buttons/primary", { box: [210, 600, 160, 84], grey: true }, [
      label("text", "领取", { at: [80, 37], fontSize: 34, color: "#6A2E05", grey: true }),
    ]),
    sprite("red", "cards/rank-8", { at: [410, 640], color: "#9B0000" }),
    sprite("black", "cards/rank-8", { at: [460, 640], color: "#000000" }),
    sprite("greyRank", "cards/rank-8", { at: [510, 640], color: "#9B0000", grey: true }),
    sprite("turned", "cards/joker-red", { at: [600, 636], angle: 20, scale: 0.7 }),
    sprite("mirrored", "cards/joker-red", { at: [690, 636], angle: -20, scale: 0.7, opacity: 128 }),
  ];
}

/*
 * Lays out the mail box: a list of letters on the left, the chosen letter on a sheet, and below
 * its text the goods with their button. readingPage supplies the frame and passes in the widths,
 * from which the positions here are worked out. Email and Email.sheet look the nodes up by name,
 * so a renamed node has to be renamed there too. On narrow screens the button to take the goods
 * moves below them.
 */
import { bank, type Edition, type Palette, primaryButton, quietButton, secondaryButton } from "../core/kit";
import { AwardItem } from "../core/widgets/AwardItem";
import {
  Layout,
  label,
  node,
  owned,
  screen,
  scrollView,
  sprite,
  template,
  use,
  visibleSize,
} from "../engine";
import { article, rule, SHEET_MARGIN } from "./article";
import { Email } from "./Email";
import { emailMenuItem } from "./EmailMenuItem.prefab";
import { readingPage } from "./readingPage";

const BUTTON = { width: 210, height: 92 };
/** There the button has no room beside what is in a letter. */
const isNarrow = () => visibleSize().width < 1200;

export default (edition: Edition) =>
  screen(
    Email,
    readingPage("email", {
      title: "邮件",
      empty: "暂无邮件",
      list: { width: 500, top: 172, height: 444, spacing: 6 },
      row: emailMenuItem,
      sheet: (width) => letter(edition, width),
      aroundList: (width) => aroundList(edition, width),
      bar: [bank(1020, 13, "right")],
    }),
  );

/** The count above the list, and what can be done with it below. */
function aroundList({ palette: { faint: color } }: Edition, width: number) {
  const words = { color, fontSize: 26 } as const;
  const row = use(Layout, { spacingX: 14, resize: true });
  // Half of what is left beside the gap. For a width of 500 that is 243, so the buttons get 218.7
  // and 267.3, and with the gap of 14 they fill the row exactly.
  const room = (width - 14) / 2;
  return [
    label("name", "系统邮件", { box: [8, 18, 200, 40], align: "left", ...words }),
    label("lb_num", "", { box: [width - 128, 18, 120, 40], align: "right", ...words }),
    node("btn_container", { box: [0, 522, width, BUTTON.height], with: [row] }, [
      quietButton("btn_delete", "删除", {
        box: [0, 0, 0.9 * room, BUTTON.height],
        fontSize: 32,
        click: "clickBtnDelete",
        // A second tap would mean the next letter.
        guard: 1,
      }),
      secondaryButton("btn_receiveall", "一键领取", {
        box: [0, 0, 1.1 * room, BUTTON.height],
        fontSize: 32,
        click: "clickBtnReceiveAll",
      }),
    ]),
  ];
}

/**
 * Text and goods share a height of 600, divided at top. These are starting sizes: showMail
 * stretches the text when a letter holds no goods.
 */
function letter({ palette }: Edition, width: number) {
  const { ink, faint: color } = palette;
  const room = width - 2 * SHEET_MARGIN;
  const small = { color, fontSize: 22, bold: false } as const;
  // The goods get 600 - 290 = 310 on a narrow screen, enough for the button that ends at 200 + 92
  // = 292. Otherwise 220 is enough for the tiles, which end at 208.
  const top = isNarrow() ? 290 : 380;
  return [
    label("title", "", {
      box: [SHEET_MARGIN, 16, room - 190, 64],
      hold: "stretch",
      align: "left",
      fontSize: 34,
      color: ink,
    }),
    label("time", "", {
      box: [width - SHEET_MARGIN - 180, 32, 180, 34],
      hold: "right",
      align: "right",
      ...small,
    }),
    rule(82, width),
    article("sv_content", [SHEET_MARGIN, 96, room, top - 96], 26, [
      label("signature", "", { at: [room, 17], anchor: [1, 0.5], hold: "right", ...small, fontSize: 24 }),
    ]),
    node("goods", { box: [0, top, width, 600 - top], hold: "stretch" }, goods(palette, width)),
  ];
}

/** What is in a letter, and the button to take it. */
function goods(palette: Palette, width: number) {
  const room = width - 2 * SHEET_MARGIN;
  // In the wide layout the tiles give up the button's 210 and 8 more. As their box starts 8
  // further left, a gap of 16 remains before the button. In the narrow one they reach 8 beyond the
  // text on both sides, which the padding of 8 makes up for.
  const { width: w, height: h } = BUTTON;
  return [
    rule(0, width),
    scrollView(
      "magic_layout",
      {
        box: [SHEET_MARGIN - 8, 8, isNarrow() ? room + 16 : room - w - 8, 200],
        hold: "stretch",
        direction: "horizontal",
        layout: { spacingX: 6, padding: 8 },
      },
      [template("magic_item", () => magicItem(palette))],
    ),
    primaryButton("btn_receive", "领取", {
      box: [width - SHEET_MARGIN - w, isNarrow() ? 200 : 58, w, h],
      hold: "right",
      fontSize: 36,
      click: "clickBtnReceive",
    }),
  ];
}

/**
 * One tile of the goods. The flag sticks out by 8 at the top and on the right, where 96 + 62 = 158
 * passes the tile's 150. showGoods switches it on once the goods are taken.
 */
const magicItem = ({ ink, faint }: Palette) =>
  owned(
    AwardItem,
    sprite("magic_item", "panels/tile", { box: [0, 12, 150, 176] }, [
      node("award", { box: [0, 0, 150, 132] }, [
        sprite("icon", undefined, { box: [30, 14, 90, 80], fit: "contain" }),
        label("lb_cnt", "", { box: [10, 98, 130, 32], fontSize: 24, color: ink }),
      ]),
      node("name", { box: [0, 130, 150, 34] }, [
        label("txt", "", { box: [8, 0, 134, 32], fontSize: 21, color: faint }),
      ]),
      sprite("flag_receive", "activities/signed", { box: [96, -8, 62, 62] }),
    ]),
  );

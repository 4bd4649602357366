/*
 * Lays out the month card's offer: what comes at once, what comes daily, five privileges, and the
 * buttons below. MonthCard is the component on the screen and works with the nodes by the names
 * given here. Texts left empty and the goods tiles are for code to fill in. The helpers below
 * build the parts that repeat.
 */
import { gleam } from "../../common/offers/Gleam.prefab";
import { goodsTile } from "../../common/offers/goodsTile.prefab";
import { offer } from "../../common/offers/offer.prefab";
import { playerHead } from "../../common/players/PlayerHead.prefab";
import { type Edition, primaryButton, quietButton } from "../../core/kit";
import { edition } from "../../core/kit/Edition";
import {
  type Children,
  Layout,
  label,
  type Node,
  node,
  type PlaceBox,
  screen,
  sprite,
  template,
  use,
} from "../../engine";
import { MonthCard } from "./MonthCard";

/**
 * Shared by btn_receive and btn_received, so one can take the other's place without a jump. The
 * wider btn_buy has the same centre: 462 + 190 and 502 + 150 are both 652.
 */
const BUTTON = { box: [502, 442, 300, 94], fontSize: 38 } as const;
const ENTRY = 220;
const MARK = 42;

export default ({ palette }: Edition) =>
  screen(
    MonthCard,
    offer(
      "month_card",
      { theme: "windfall", title: "offers/title-month", cat: "none", close: "clickBtnClose" },
      [
        goods("bought", "购买立即获得", [36, 76, 586, 188], 16),
        goods("daily", "每日登录领取", [632, 76, 636, 188], 60),
        sprite("privileges", "panels/inset", { box: [36, 274, 1232, 154] }, [
          privilege(1, "月卡高级头像框", [playerHead("head", { box: [63, 12, 94, 94] })]),
          privilege(2, "月卡高级闹钟", [
            sprite("icon", "dress/clock-month", { box: [65, 10, 90, 94], fit: "contain" }),
          ]),
          privilege(3, "月卡高级气泡框", [
            sprite("icon", "dress/bubble-month", { box: [32, 12, 156, 92] }, [
              label("txt", "稳住！", { box: [20, 12, 116, 48], fontSize: 28, color: "#4B2488" }),
            ]),
          ]),
          privilege(4, "月卡高级扑克牌", [ace("spade", 36), ace("heart", 112)]),
          // The same with every card, and so without a mark.
          privilege(
            5,
            "牌局回放",
            [
              sprite("icon", "buttons/round", { box: [68, 14, 84, 84] }, [
                sprite("play", "icons/glyph-play", { box: [22, 20, 44, 44], color: palette.cream }),
              ]),
            ],
            false,
          ),
        ]),
        primaryButton("btn_buy", "", { box: [462, 442, 380, 94], fontSize: 36, click: "clickBtnBuy" }, [
          gleam(380, 94),
        ]),
        primaryButton("btn_receive", "领 取", { ...BUTTON, click: "clickBtnReceive" }, [gleam(300, 94)]),
        sprite("btn_received", "buttons/disabled", { box: BUTTON.box }, [
          label("txt", "已领取", {
            box: [20, 18, 260, 50],
            fontSize: 36,
            color: "#FFFFFF",
            outline: { color: "#857A6C", width: 4 },
          }),
        ]),
        quietButton("btn_other", "", { box: [1052, 452, 200, 76], fontSize: 28, click: "clickBtnOther" }),
      ],
    ),
  );

/**
 * A panel with a title and a row of tiles, which are made from the template. The row starts in the
 * middle without a width, at 293 for a panel of 586, and resize lets the Layout widen it to suit
 * its tiles.
 */
function goods(name: string, title: string, box: PlaceBox, spacingX: number) {
  const [, , width] = box;
  return sprite(name, "panels/inset", { box }, [
    label("title", title, { box: [18, 4, 300, 34], fontSize: 23, color: "#7A4A1E", align: "left" }),
    node("goods", { box: [width / 2, 42, 0, 110], with: [use(Layout, { spacingX, resize: true })] }, [
      template("goods", () => goodsTile("goods", { box: [0, 0, 100, 110] })),
    ]),
  ]);
}

/**
 * Numbers start at 1 and set both the node's name and its place. Without a mark there is no `got`
 * node at all, so code that looks for one must expect that for number 5.
 */
function privilege(number: number, text: string, look: Children, isMarked = true): Node {
  // Five entries leave 1232 - 1100 = 132, shared by six gaps of 22. The first stands at 22, the
  // second at 264, and the last ends at 1210. The 1232 is the width of the privileges panel and
  // has to change with it.
  const gap = (1232 - 5 * ENTRY) / 6;
  return node(
    `magic_item_privilege_${number}`,
    { box: [gap + (number - 1) * (ENTRY + gap), 0, ENTRY, 154] },
    [
      ...look,
      label("txt", text, { box: [0, 110, ENTRY, 34], fontSize: 22, color: edition().palette.ink }),
      isMarked && sprite("got", "activities/signed", { box: [ENTRY - 62, 6, MARK, MARK], active: false }),
    ],
  );
}

/**
 * Two of these fit side by side in an entry: at 36 and 112, with a width of 71, they leave 5
 * between them and end at 183 of 220.
 */
const ace = (suit: "spade" | "heart", left: number) =>
  sprite("card", "dress/face-month", { box: [left, 10, 71, 95] }, [
    sprite("rank", "cards/rank-a", { box: [4, 4, 21, 25], color: suit === "heart" ? "#9B0000" : "#000000" }),
    sprite("small", `cards/suit-${suit}-small`, { box: [28, 8, 16, 16], fit: "contain" }),
    sprite("suit", `cards/suit-${suit}`, { box: [24, 46, 42, 42], fit: "contain" }),
  ]);

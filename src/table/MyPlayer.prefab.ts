/*
 * Builds the node tree of the own seat: played cards, hand, marks, the row of buttons and the
 * clock. The names are the paths by which the seat's other modules find their parts, such as
 * "opts/playCardBtnNode/btn_pass_card", so renaming one here breaks them. The row's position is a
 * starting place, as placeRow later lifts it above the tallest column.
 */
import { edition, primaryButton, quietButton, secondaryButton } from "../core/kit";
import { button, label, node, owned, sprite, use } from "../engine";
import { turnClock } from "./ClockNode.prefab";
import { MyPlayer } from "./MyPlayer";
import { PlayedCards } from "./PlayedCards";
import { seatMarks } from "./seatMarks";

/** The row of buttons above the hand; the clock stands at its left. */
const ROW = [812, 318] as const;
/**
 * The bars share the origin of "opts", so the x values of their buttons count from the middle of
 * the row.
 */
const MIDDLE = { at: [0, 0] } as const;

/** The own seat, as large as the screen. */
export function myPlayer() {
  return owned(
    MyPlayer,
    node("self_player", [
      node("playCardNode", { at: ROW, with: [use(PlayedCards)] }),
      node("handCardNode", { box: [0, 320, 1624, 430], anchor: [0.5, 0] }),
      ...seatMarks(ROW),
      node("resultNode", { at: [74, 718], hold: "bottom left" }),
      node("nd_bomb", { at: [812, 520] }),
      sizeButton(),
      node("opts", { at: ROW }, [tip(), playBar(), tributeBar(), doubleBar()]),
      turnClock("clockNode", { at: ROW }),
      node("autoTipBtn", { at: ROW, active: false }, [
        primaryButton("tip_bg", "取消托管", {
          box: [-150, -44, 300, 88],
          icon: "icons/robot",
        }),
      ]),
    ]),
  );
}

/**
 * Centred on 0 so that showTip can place it by x alone. At -63 it spans -253 to 127 and clears the
 * tribute button, which starts at 166.
 */
const tip = () =>
  sprite("imgTipBg", "panels/dark", { box: [-190, -28, 380, 56], active: false }, [
    label("tip_img", "", { box: [10, 6, 360, 44], fontSize: 28, color: edition().palette.cream }),
  ]);

/**
 * The two pass buttons start at the same x and take turns. The wider one ends at -46, beyond the
 * hint button's start at -50, so it must not show together with that one.
 */
const playBar = () =>
  node("playCardBtnNode", MIDDLE, [
    quietButton("btn_pass_card", "不出", {
      box: [-266, -44, 190, 88],
      fontSize: 36,
    }),
    quietButton("btn_must_pass", "要不起", {
      box: [-266, -44, 220, 88],
      fontSize: 36,
    }),
    secondaryButton("btn_tip_card", "提示", {
      box: [-50, -44, 190, 88],
      fontSize: 36,
    }),
    primaryButton("btn_play_card", "出牌", {
      box: [166, -44, 220, 88],
      fontSize: 38,
    }),
  ]);

/**
 * Serves both tribute and return; showOptBtns writes the fitting word on the button for each
 * phase.
 */
const tributeBar = () =>
  node("jingonBtnNode", MIDDLE, [
    primaryButton("btn_jinggong", "进贡", {
      box: [166, -44, 220, 88],
      fontSize: 38,
    }),
  ]);

const doubleBar = () =>
  node("doubleBtnNode", MIDDLE, [
    quietButton("btn_nodouble", "不加倍", {
      box: [-160, -44, 190, 88],
      fontSize: 36,
    }),
    primaryButton("btn_double", "加倍", {
      box: [56, -44, 220, 88],
      fontSize: 38,
    }),
  ]);

const sizeButton = () =>
  button("btn_change_card", "buttons/round", { box: [1504, 18, 76, 76] }, [
    label("big", "大", { fontSize: 32, color: edition().palette.cream }),
    label("small", "小", { fontSize: 32, color: edition().palette.cream }),
  ]);

import { EGameState, GameConst } from "../cards/GameEnums";
import { kl } from "../core/kl";
import { getMinScale } from "../core/utils/screen";
import { Button, Label, type Point, visibleSize } from "../engine";
import type { MyPlayer } from "./MyPlayer";

interface Tip {
  text: string;
  x: number;
}

/** What the player may do in a phase: the bar with its buttons, the clock beside it, and a word of help. */
interface Choice {
  bar: string;
  clockX: number;
  tip?: Tip;
}

const ROW_START = -336;
const BESIDE_ONE_BUTTON = -63;

const CHOICES: Partial<Record<EGameState, Choice>> = {
  [EGameState.eDouble]: { bar: "doubleBtnNode", clockX: -230 },
  [EGameState.ePlayCard]: { bar: "playCardBtnNode", clockX: ROW_START },
  [EGameState.eTribute]: {
    bar: "jingonBtnNode",
    clockX: ROW_START,
    tip: { text: "请进贡最大的牌", x: BESIDE_ONE_BUTTON },
  },
  [EGameState.eHuangong]: {
    bar: "jingonBtnNode",
    clockX: ROW_START,
    tip: { text: "请选一张牌还贡", x: BESIDE_ONE_BUTTON },
  },
};
const BARS = ["doubleBtnNode", "playCardBtnNode", "jingonBtnNode"];

export const ONLY_PASS: Tip = { text: "没有牌大过上家", x: 168 };
export const PARTNERS_HAND: Tip = { text: "正在看对家的牌", x: 0 };

/** All that stands in the row above the hand. */
const ROW = ["opts", "clockNode", "autoTipBtn"];
const HIGHEST_COLUMN = 6;
const GAP = 49;

/** Shows the bar of a phase. */
export function showOptBtns(seat: MyPlayer, state: EGameState) {
  const choice = CHOICES[state];
  seat.curState = state;
  for (const bar of BARS) seat.at(`opts/${bar}`).active = bar === choice?.bar;
  if (state !== EGameState.eGameOver) showTip(seat, choice?.tip);
  placeRow(seat);
  if (state === EGameState.eDouble) {
    const { startData } = kl.DATACENTER.GAME_DATA;
    const canAfford = kl.DATACENTER.USER_DATA.gold >= 2 * (startData?.gameZoneInfo.fortuneMin ?? 0);
    seat.part("opts/doubleBtnNode/btn_double", Button).interactable = canAfford;
  }
  if (choice?.tip) {
    const isTribute = state === EGameState.eTribute;
    seat.part("opts/jingonBtnNode/btn_jinggong/txt", Label).text = isTribute ? "进贡" : "还贡";
  }
}

export function showTip(seat: MyPlayer, tip?: Tip) {
  const strip = seat.at("opts/imgTipBg");
  strip.active = !!tip;
  if (!tip) return;
  strip.x = tip.x;
  seat.part("opts/imgTipBg/tip_img", Label).text = tip.text;
}

/** Sets a button of the play bar. */
export function setBtnEnable(seat: MyPlayer, name: string, isEnabled: boolean, isShown = true) {
  const button = seat.part(`opts/playCardBtnNode/${name}`, Button);
  button.node.active = isShown && !(name === "btn_tip_card" && seat.isGuide);
  if (isShown) button.interactable = isEnabled;
}

/** Puts buttons and clock above the tallest column. */
export function placeRow(seat: MyPlayer) {
  const scale = getMinScale();
  const { cardHeight, cardVertSpacing } = seat.cardLayout;
  const rows = Math.min(seat.rows, HIGHEST_COLUMN);
  const top = GameConst.BOTTOM_HEIGHT + cardHeight + (rows - 1) * cardVertSpacing;
  const y = (top + GAP) * scale - visibleSize().height / 2;
  for (const name of ROW) seat.at(name).setPosition(0, y);
  seat.at("clockNode").x = scale * (CHOICES[seat.curState]?.clockX ?? 0);
}

/** The player may push the clock, and the buttons with it, out of the way for a moment. */
export function dragRow(seat: MyPlayer, delta: Point) {
  if (seat.curState !== EGameState.ePlayCard) return;
  for (const name of ["opts", "clockNode"]) {
    const node = seat.at(name);
    node.setPosition(node.x + delta.x, node.y + delta.y);
  }
}

export function dropRow(seat: MyPlayer) {
  placeRow(seat);
  seat.clock.hideTipNode();
}

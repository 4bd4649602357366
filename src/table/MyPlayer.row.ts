import { EGameState, GameConst } from "../cards/GameEnums";
import { kl } from "../core/kl";
import { getMinScale } from "../core/utils/screen";
import { type Point, visibleSize } from "../engine";
import type { MyPlayer } from "./MyPlayer";

/** Where clock and tip stand in the row above the hand, seen from its middle. */
const PLACES: Partial<Record<EGameState, { clock: number; tip: number }>> = {
  [EGameState.eDouble]: { clock: -230, tip: 0 },
  [EGameState.ePlayCard]: { clock: -336, tip: 168 },
  [EGameState.eTribute]: { clock: -336, tip: -63 },
  [EGameState.eHuangong]: { clock: -336, tip: -63 },
};

/** All that stands in the row. */
const ROW = ["opts", "clockNode", "autoTipBtn"];
const HIGHEST_COLUMN = 6;
const GAP = 49;

/** Puts buttons and clock above the tallest column. */
export function placeRow(seat: MyPlayer) {
  const scale = getMinScale();
  const { cardHeight, cardVertSpacing } = seat.cardLayout;
  const rows = Math.min(kl.CARD_UTILS.getMaxRowNum(seat.cardSpriteArray), HIGHEST_COLUMN);
  const top = GameConst.BOTTOM_HEIGHT + cardHeight + (rows - 1) * cardVertSpacing;
  const y = (top + GAP) * scale - visibleSize().height / 2;
  for (const name of ROW) seat.at(name).setPosition(0, y);
  const { clock, tip } = PLACES[seat.turn.phase] ?? { clock: 0, tip: 0 };
  seat.at("clockNode").x = scale * clock;
  seat.at("opts/imgTipBg").x = tip;
}

/** The player may push the clock, and the buttons with it, out of the way for a moment. */
export function dragRow(seat: MyPlayer, delta: Point) {
  if (seat.turn.phase !== EGameState.ePlayCard) return;
  for (const name of ["opts", "clockNode"]) {
    const node = seat.at(name);
    node.setPosition(node.x + delta.x, node.y + delta.y);
  }
}

export function dropRow(seat: MyPlayer) {
  placeRow(seat);
  seat.clock.hideTipNode();
}

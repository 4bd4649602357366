import { EPlayerPos } from "../cards/GameEnums";
import { getAdaptScale } from "../core/utils/screen";
import type { GameDesk } from "./GameDesk";

/** These are drawn for the widest screen and shrink as a whole on others, with their parts at the edges. */
const LAYERS = ["backUINode", "bottomNode", "topNode", "foreNode"];

/** From the edge of the screen to the plate of a side seat, and from there to the middle of its head. */
const MARGIN = 40;
const HALF_PLATE = 68;

/** How much of the height that squarer screens have to spare lies above the side seats. */
const SPARE_ABOVE = 0.25;
const SIDE_Y = 163;

/** Squarer screens have room above and below, so that the players may be larger there, but their cards may not. */
export function fitDesk(desk: GameDesk) {
  const { width, height } = desk.node;
  const { minScale, adaptScale } = getAdaptScale();
  for (const name of LAYERS) {
    const layer = desk.at(name);
    layer.scale = minScale;
    layer.setSize(width / minScale, height / minScale);
  }
  const x = width / 2 - MARGIN - HALF_PLATE * adaptScale;
  const y = SIDE_Y - SPARE_ABOVE * height * (1 - minScale);
  desk.at(`seat${EPlayerPos.eLeftPlayer}`).setPosition(-x, y);
  desk.at(`seat${EPlayerPos.eRightPlayer}`).setPosition(x, y);
  for (const pos of [EPlayerPos.eRightPlayer, EPlayerPos.eFacePlayer, EPlayerPos.eLeftPlayer]) {
    desk.at(`seat${pos}`).scale = adaptScale;
    desk.getPlayerByPos(pos)?.scaleCards(minScale / adaptScale);
  }
}

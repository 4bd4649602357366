import { EPlayerPos } from "../cards/GameEnums";
import { getAdaptScale } from "../core/utils/screen";
import type { GameDesk } from "./GameDesk";

/** These are drawn for the widest screen and shrink as a whole on others, with their parts at the edges. */
const LAYERS = ["backUINode", "bottomNode", "topNode", "foreNode"];

/** From the edge of the screen to the plate of a side seat, and from there to the middle of its head. */
const MARGIN = 40;
const HALF_PLATE = 68;

/** Squarer screens have room above and below, so that the seats may be larger there. */
export function fitDesk(desk: GameDesk) {
  const { width, height } = desk.node;
  const { minScale, adaptScale } = getAdaptScale();
  for (const name of LAYERS) {
    const layer = desk.at(name);
    layer.scale = minScale;
    layer.setSize(width / minScale, height / minScale);
  }
  for (const pos of [EPlayerPos.eRightPlayer, EPlayerPos.eFacePlayer, EPlayerPos.eLeftPlayer]) {
    desk.at(`seat${pos}`).scale = adaptScale;
  }
  const side = width / 2 - MARGIN - HALF_PLATE * adaptScale;
  desk.at(`seat${EPlayerPos.eLeftPlayer}`).x = -side;
  desk.at(`seat${EPlayerPos.eRightPlayer}`).x = side;
}

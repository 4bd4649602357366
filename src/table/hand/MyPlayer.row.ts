import { putOn } from "../../common/game/putInto";
import type { TablePlaces } from "../../common/game/tablePlaces";
import type { Point } from "../../engine";
import type { MyPlayer } from "./MyPlayer";

/** What stands in the row above the hand, and where. */
const PLACES = {
  "opts/playCardBtnNode": "buttons",
  "opts/jingonBtnNode": "buttons",
  "opts/doubleBtnNode": "buttons",
  "opts/imgTipBg": "tip",
  autoTipBtn: "cancel",
} as const;

export function takeRow(seat: MyPlayer, row: TablePlaces["row"]) {
  seat.at("opts").setPosition(0, 0);
  for (const [path, place] of Object.entries(PLACES)) {
    const box = row[place];
    if (box) putOn(seat.at(path), box);
  }
}

/** The player may push the clock, and the buttons with it, out of the way for a moment. */
export function letRowBeDragged(seat: MyPlayer) {
  const { node } = seat.clock;
  const drop = () => {
    const { x, y } = seat.at("opts");
    dragRow(seat, { x: -x, y: -y });
    seat.clock.hideTipNode();
  };
  node.on("touchMove", ({ delta }) => dragRow(seat, delta));
  node.on("touchEnd", drop);
  node.on("touchCancel", drop);
}

function dragRow(seat: MyPlayer, { x, y }: Point) {
  if (!seat.isChoosing) return;
  for (const node of [seat.at("opts"), seat.clock.node]) node.setPosition(node.x + x, node.y + y);
}

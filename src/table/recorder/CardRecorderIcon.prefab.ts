/*
 * Builds the round button that stands for the recorder, with a badge for a number and a strip for
 * a time. CardRecorderIcon shows one of the two.
 */
import { roundButton } from "../../common/game/tableButtons";
import type { Palette } from "../../core/kit";
import { label, node, owned, sprite } from "../../engine";
import { CardRecorderIcon } from "./CardRecorderIcon";

/** 76 x 76, with the number of recorders at its upper right or the time of one below it. */
export function cardRecorderIcon(name: string, { cream }: Palette) {
  const icon = roundButton("icon", "icons/recorder", { box: [0, 0, 76, 76], click: "onClickIcon" }, [
    sprite("reddot", "panels/badge", { box: [50, -6, 40, 36] }, [
      label("lb_cnt", "", { box: [4, 2, 32, 30], fontSize: 20, color: "#FFFFFF" }),
    ]),
  ]);
  // Starts hidden, as does the strip. At -32 and 140 wide, the strip is centred under the button:
  // -32 + 70 = 38, half of 76.
  return owned(
    CardRecorderIcon,
    node(name, { box: [0, 0, 76, 76], active: false }, [
      icon,
      sprite("timer", "hall/label", { box: [-32, 58, 140, 32], active: false }, [
        label("lbTimer", "", { box: [8, 2, 124, 28], fontSize: 20, color: cream }),
      ]),
    ]),
  );
}

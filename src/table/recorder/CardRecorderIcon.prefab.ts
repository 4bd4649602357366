import { roundButton } from "../../common/game/tableButtons";
import type { Palette } from "../../core/kit";
import { label, node, owned, type Place, sprite } from "../../engine";
import { CardRecorderIcon } from "./CardRecorderIcon";

/** 76 x 82, with the number of recorders at its upper right or the time of one below it. */
export function cardRecorderIcon(name: string, { cream }: Palette, place: Place) {
  const icon = roundButton("icon", "icons/recorder", { box: [0, 18, 76, 76], click: "onClickIcon" }, [
    sprite("reddot", "panels/badge", { box: [50, -6, 40, 36] }, [
      label("lb_cnt", "", { box: [4, 2, 32, 30], fontSize: 20, color: "#FFFFFF" }),
    ]),
  ]);
  return owned(
    CardRecorderIcon,
    node(name, { ...place, active: false }, [
      icon,
      sprite("timer", "hall/label", { box: [-32, 76, 140, 32], active: false }, [
        label("lbTimer", "", { box: [8, 2, 124, 28], fontSize: 20, color: cream }),
      ]),
    ]),
  );
}

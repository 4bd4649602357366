/*
 * Builds the node tree of a hall entry: a button owned by HallMiddleIcon, whose click is bound by
 * name to that component's clickIconBtn. HallMiddleIcon also finds the children by their names,
 * and the plate, the name and the corner start inactive until it has something to show there.
 */
import { edition } from "../core/kit";
import { kl } from "../core/kl";
import { button, label, owned, type PictureName, sprite } from "../engine";
import { smallDragon } from "./Dragon.prefab";
import { HallMiddleIcon } from "./HallMiddleIcon";

const BIG = { width: 292, height: 472 };
const SMALL = { width: 238, height: 228 };

/** Its name is part of the picture; only the big ones have room to say how many play. */
export function middleIcon(art: PictureName) {
  // An art name ending in "-small" gives 238 by 228 without a plate, and puts the name picture at
  // (119, 178) instead of (146, 422).
  const isBig = !art.endsWith("-small");
  const { width, height } = isBig ? BIG : SMALL;
  return owned(
    HallMiddleIcon,
    button("hall_icon", art, { box: [0, 0, width, height], click: "clickIconBtn", guard: 0.4 }, [
      isBig &&
        sprite("players", "hall/label", { box: [68, 340, 156, 34], active: false }, [
          label("txt", "", { box: [8, 0, 140, 31], fontSize: 20, color: edition().palette.cream }),
        ]),
      kl.CONFIG.isNoctar && smallDragon({ box: [2, -34, 88, 78] }),
      sprite("icon_name", undefined, { at: [width / 2, height - 50], active: false }),
      sprite("icon_corner", undefined, { box: [width - 78, -6, 84, 44], active: false }),
    ]),
  );
}

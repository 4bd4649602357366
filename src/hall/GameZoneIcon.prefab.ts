/*
 * Builds the card of a zone with empty texts and both highlights switched off, for GameZoneIcon to
 * fill by node name. The given place is spread after the defaults, so a caller's box or active
 * wins over them. The default export builds the same card under a fixed name.
 */
import { edition } from "../core/kit";
import { button, label, owned, type Place, sprite } from "../engine";
import { GameZoneIcon } from "./GameZoneIcon";

/** 300 x 420. */
export function gameZoneIcon(name: string, place: Place = {}) {
  const { ink, faint, cream } = edition().palette;
  return owned(
    GameZoneIcon,
    button(name, "hall/room-0", { box: [0, 0, 300, 420], click: "clickGameZoneIcon", ...place }, [
      sprite("ani_icon", "hall/gleam", { at: [150, 108], scale: 2.3, opacity: 0, active: false }),
      label("lb_fortune", "", { box: [24, 296, 252, 42], fontSize: 29, color: ink }),
      label("lb_enter", "", { box: [24, 350, 252, 38], fontSize: 25, color: faint }),
      sprite("nd_zoneplayer", "hall/label", { box: [16, 16, 128, 34] }, [
        sprite("icon", "icons/glyph-friends", { box: [10, 5, 24, 24] }),
        label("lb_zoneplayer", "", { box: [36, 0, 82, 31], fontSize: 20, color: cream }),
      ]),
      sprite("ani_foucs", "hall/room-focus", { box: [-12, -12, 324, 444], active: false }),
    ]),
  );
}

export default () => gameZoneIcon("gamezone_icon");

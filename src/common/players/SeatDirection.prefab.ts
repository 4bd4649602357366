import { label, node, owned, type Place, sprite } from "../../engine";
import { SeatDirection } from "./SeatDirection";

/** A small badge, 36 x 36, for the corner of a head. */
export function seatDirection(name: string, place: Place) {
  return owned(
    SeatDirection,
    node(name, { box: [0, 0, 36, 36], ...place }, [
      sprite("badge", "table/badge-seat", { at: [18, 18], active: false }, [
        label("txt", "", { box: [3, 3, 30, 30], fontSize: 22, color: "#FFFFFF" }),
      ]),
    ]),
  );
}

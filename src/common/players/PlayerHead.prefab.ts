/*
 * Builds a head at one fixed size and scales it to the box that the caller gives, so the inner
 * measures hold for any size. The caller's children lie outside the scaled part and keep their own
 * measures. Flags and frame start inactive, for the component to switch on.
 */
import { edition } from "../../core/kit";
import {
  Button,
  type Children,
  label,
  Mask,
  node,
  owned,
  type Place,
  type Size,
  sprite,
  use,
} from "../../engine";
import { PlayerHead } from "./PlayerHead";

/** The size in which a head is drawn; any other is this one scaled. */
const DRAWN = 148;

/** A player's head, as large as its box. Children lie over it: a "seat_direction", say. */
export function playerHead(name: string, place: Place = {}, children: Children = []) {
  const box = place.box ?? [0, 0, DRAWN, DRAWN];
  return owned(
    PlayerHead,
    node(name, { ...place, box, with: [use(Button), ...(place.with ?? [])] }, [
      drawnHead({ width: box[2], height: box[3] }),
      ...children,
    ]),
  );
}

function drawnHead({ width, height }: Size) {
  const { cinnabar, cream } = edition().palette;
  // The mask is there from the start but disabled, so a head is square until the component makes
  // it round.
  const round = use(Mask, { shape: "round", enabled: false });
  // A box 74 wide gives an offset of (74 - 148) / 2 = -37 and a scale of 0.5, which centres the
  // drawing in the box. The width alone sets the scale, so the box should be square.
  return node(
    "drawn",
    { box: [(width - DRAWN) / 2, (height - DRAWN) / 2, DRAWN, DRAWN], scale: width / DRAWN },
    [
      node("mask", { box: [12, 12, 124, 124], with: [round] }, [
        sprite("icon", "heads/anonymous", { fill: true, fit: "contain" }),
      ]),
      sprite("head_bg", "heads/frame-plain", { fill: true }),
      node("head_frame", { active: false }),
      sprite("flag_checking", "panels/dark", { box: [14, 52, 120, 44], active: false }, [
        label("txt", "审核中", { fontSize: 30, color: cream }),
      ]),
      sprite(
        "flag_face",
        "table/badge-seat",
        { box: [-8, -8, 46, 46], color: cinnabar.shade, active: false },
        [label("txt", "", { fontSize: 30, color: "#FFFFFF" })],
      ),
      sprite("flag_owner", "icons/crown", { box: [98, -22, 60, 60], angle: -18, active: false }),
    ],
  );
}

/*
 * Builds the poster of one match in either of two shapes, for wide or for squarer screens. Both
 * shapes give the same set of boxes, so one builder serves them, and IMZoneIcon fills the empty
 * labels and the picture later. A tap on the poster does the same as a tap on its button.
 */
import { edition, secondaryButton } from "../../core/kit";
import { isSquare } from "../../core/utils/screen";
import { button, label, owned, sprite } from "../../engine";
import { IMZoneIcon } from "./IMZoneIcon";

/**
 * Four wide posters take 4 × 301 + 3 × 28 = 1288 across, two square ones 2 × 468 + 28 = 964.
 */
export const POSTER_SPACING = 28;

/** The words stand under the picture. */
const WIDE = {
  size: [301, 440],
  name: [20, 214, 261, 44],
  line: [40, 266, 220, 2],
  when: [16, 280, 269, 40],
  button: [32, 338, 237, 80],
} as const;

/** They stand beside it, so that there is room for two lines of posters. */
const SQUARE = {
  size: [468, 326],
  name: [300, 30, 154, 80],
  line: [312, 118, 130, 2],
  when: [312, 126, 130, 72],
  button: [24, 220, 420, 80],
} as const;

export const matchPoster = () => {
  // The zone page picks its column count by the same test, and the two must agree.
  const { size, name, line, when, button: way } = isSquare() ? SQUARE : WIDE;
  const { ink, faint, paper } = edition().palette;
  return owned(
    IMZoneIcon,
    button("im_zone_icon", "panels/tile", { box: [0, 0, ...size], click: "onClickSignup" }, [
      sprite("icon", undefined, { box: [12.5, 13, 276, 190] }),
      label("lb_match_name", "", { box: name, fontSize: 30, color: ink }),
      sprite("line", "panels/plain", { box: line, color: paper.shade }),
      label("lb_desc", "", { box: when, fontSize: 24, color: faint }),
      secondaryButton("btn_signup", "报名", { box: way, click: "onClickSignup" }),
    ]),
  );
};

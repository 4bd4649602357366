import { edition, secondaryButton } from "../../core/kit";
import { button, label, owned, sprite } from "../../engine";
import { IMZoneIcon } from "./IMZoneIcon";

export const POSTER_SPACING = 28;

/** 301 x 440. */
export const matchPoster = () => {
  const { ink, faint, paper } = edition().palette;
  return owned(
    IMZoneIcon,
    button("im_zone_icon", "panels/tile", { box: [0, 0, 301, 440], click: "onClickSignup" }, [
      sprite("icon", undefined, { box: [12.5, 13, 276, 190] }),
      label("lb_match_name", "", { box: [20, 214, 261, 44], fontSize: 30, color: ink }),
      sprite("line", "panels/plain", { box: [40, 266, 220, 2], color: paper.shade }),
      label("lb_desc", "", { box: [16, 280, 269, 40], fontSize: 24, color: faint }),
      secondaryButton("btn_signup", "报名", { box: [32, 338, 237, 80], click: "onClickSignup" }),
    ]),
  );
};

/*
 * Builds two node trees and hands each to the component that brings it to life. They are tied
 * together by names: the components look up "remark", "bg_btn", "bg_btn/txt" and "txt", and the
 * button calls "clickBtnCharge", so a renaming has to be done on both sides. Labels left empty
 * here get their text from the components.
 */
import { secondaryButton } from "../../core/kit";
import { edition } from "../../core/kit/Edition";
import { label, owned, type Place, sprite } from "../../engine";
import { VideoAdCard } from "./VideoAdCard";
import { VideoAdCardTip } from "./VideoAdCardTip";

/** The card that spares its owner the videos, 270 x 344. */
export function adCardOffer(name: string, left: number, top: number) {
  // Asked for at each call and not once at loading, so the colours are those of the edition at
  // building time.
  const { ink, faint } = edition().palette;
  return owned(
    VideoAdCard,
    sprite(name, "offers/cell", { box: [left, top, 270, 344], hold: "right" }, [
      sprite("badge", "panels/badge", { box: [66, -16, 138, 36] }, [
        label("txt", "免看视频", { box: [10, 2, 118, 30], fontSize: 21, color: "#FFFFFF" }),
      ]),
      sprite("rays", "offers/rays", { box: [5, 0, 260, 260] }),
      sprite("icon", "goods/ad-free-card", { box: [72, 46, 126, 126], fit: "contain" }),
      label("name", "免广告卡", { box: [20, 176, 230, 40], fontSize: 30, color: ink }),
      label("remark", "", { box: [20, 217, 230, 34], fontSize: 25, color: faint }),
      secondaryButton("bg_btn", "", { box: [22, 258, 226, 72], fontSize: 33, click: "clickBtnCharge" }),
    ]),
  );
}

/** How long such a card still lasts, 332 wide. */
export function adCardTip(name: string, place: Place) {
  // The component destroys this node on loading if the player has no valid card, so a caller can
  // place it without checking.
  return owned(
    VideoAdCardTip,
    sprite(name, "panels/counter", place, [
      sprite("icon", "goods/ad-free-card", { box: [14, 5, 40, 40], fit: "contain" }),
      label("txt", "", {
        box: [60, 8, 260, 32],
        fontSize: 23,
        color: edition().palette.cream,
        align: "left",
      }),
    ]),
  );
}

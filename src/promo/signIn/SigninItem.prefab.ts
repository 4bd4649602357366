/*
 * Builds one day's cell for the list, which Signin copies for each day of the month. The signed
 * mark, the two buttons and the waiting label overlap in the lower part, and SigninItem shows at
 * most one of them. The glow comes first, so that it lies behind the tile, and sticks out 12 to
 * either side.
 */
import { edition, infoButton, primaryButton } from "../../core/kit";
import { label, node, owned, sprite } from "../../engine";
import { SigninItem } from "./SigninItem";

/**
 * Shared by both buttons, since they replace each other in the same place. Both call clickBtnItem,
 * and Signin tells a claim from a make-up by the day.
 */
const BUTTON = { box: [10, 179, 128, 72], fontSize: 28, click: "clickBtnItem" } as const;

/** 148 x 276, with room for the day above the tile and for the light around it. */
export function signinItem() {
  const { ink, faint } = edition().palette;
  return owned(
    SigninItem,
    node("signin_item", { box: [0, 0, 148, 276] }, [
      sprite("bg_light", "activities/glow", { box: [-12, 20, 172, 256], active: false }),
      sprite("tile", "panels/tile", { box: [0, 32, 148, 232] }),
      sprite("day", "hall/label", { box: [42, 15, 64, 36] }, [
        label("day_num", "", { box: [6, 1, 52, 34], fontSize: 24, color: "#FFFFFF" }),
      ]),
      sprite("icon", undefined, { box: [34, 60, 80, 80], fit: "contain" }),
      label("title", "", { box: [8, 144, 132, 32], fontSize: 21, color: ink }),
      sprite("icon_signed", "activities/signed", { box: [44, 186, 60, 60] }),
      primaryButton("btn_receive", "领取", BUTTON),
      infoButton("btn_resignin", "补签", BUTTON),
      label("icon_wait", "未到", { box: [14, 198, 120, 36], fontSize: 24, color: faint }),
    ]),
  );
}

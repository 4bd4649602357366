import { edition } from "../core/kit";
import { kl } from "../core/kl";
import { NetAddress } from "../core/NetAddress";
import { DUDAV } from "../core/phone/DUDAV";
import { button, sprite } from "../engine";

/** Whoever follows the link watches the deal. One that was not recorded has no id. */
export function shareDeal(playId = 0, isDuplicate = false): void {
  if (playId <= 0) return;
  DUDAV.shareAppMessage({
    shareTitle: "精彩对局，前往观看！",
    shareImageUrl: NetAddress.instance.getBuddyRoomShareImageByMode(isDuplicate),
    playId,
  });
}

/** Beside the ways to see a deal again, where the game can be shared: 76 wide and high. */
export const shareDealButton = (left: number, top: number, click: string) =>
  kl.CONFIG.USE_SHARE
    ? [
        button("btn_share", "buttons/round-light", { box: [left, top, 76, 76], click }, [
          sprite("glyph", "icons/glyph-share", { at: [38, 36], color: edition().palette.faint }),
        ]),
      ]
    : [];

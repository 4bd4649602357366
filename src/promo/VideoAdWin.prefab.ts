/*
 * Lays out the offer after a win: the common frame in its festive theme with gold for a video, and
 * a second button that calls clickBtnWinDirectGold on the component.
 */
import { secondaryButton } from "../core/kit";
import { screen } from "../engine";
import { VideoAdWin } from "./VideoAdWin";
import { goldForVideo, videoOffer } from "./videoOffer.prefab";

export default () =>
  screen(
    VideoAdWin,
    videoOffer(
      "videoad_win",
      { theme: "festive", title: "offers/title-bonus", prop: "icons/video", propWidth: 118 },
      [
        goldForVideo("手气真好，看视频再领一份金币", "icons/goods-gold-7"),
        secondaryButton("btn_direct", "领取", {
          box: [515, 442, 250, 94],
          fontSize: 38,
          click: "clickBtnWinDirectGold",
        }),
      ],
    ),
  );

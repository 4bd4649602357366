/*
 * Lays out the offer after a loss: the common frame in its comforting theme with a sad cat, and
 * gold for a video as its only content.
 */
import { screen } from "../engine";
import { VideoAdLose } from "./VideoAdLose";
import { goldForVideo, videoOffer } from "./videoOffer.prefab";

export default () =>
  screen(
    VideoAdLose,
    videoOffer(
      "videoad_lose",
      {
        theme: "comfort",
        title: "offers/title-video",
        cat: "offers/cat-sad",
        prop: "icons/video",
        propWidth: 118,
      },
      [goldForVideo("别灰心，看段视频拿回金币继续玩", "icons/goods-gold-6")],
    ),
  );

import { screen } from "../engine";
import { VideoAdWin } from "./VideoAdWin";
import { videoOffer } from "./videoOffer.prefab";

export default () =>
  screen(
    VideoAdWin,
    videoOffer("videoad_win", {
      theme: "festive",
      title: "赢金加奖",
      text: "手气真好，看视频再领一份金币",
      heap: "icons/goods-gold-7",
    }),
  );

import { screen } from "../engine";
import { VideoAdLose } from "./VideoAdLose";
import { videoOffer } from "./videoOffer.prefab";

export default () =>
  screen(
    VideoAdLose,
    videoOffer("videoad_lose", {
      theme: "comfort",
      title: "免费领金币",
      text: "别灰心，看段视频拿回金币继续玩",
      heap: "icons/goods-gold-6",
    }),
  );

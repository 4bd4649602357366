import { offer } from "../common/offers/offer.prefab";
import { adCardOffer, adCardTip } from "../common/videos/adCard.prefab";
import { primaryButton } from "../core/kit";
import { edition } from "../core/kit/Edition";
import { digits, label, node, type PictureName, sprite } from "../engine";

interface VideoLook {
  theme: "comfort" | "festive";
  title: string;
  text: string;
  heap: PictureName;
}

/** Gold in the middle, and at the right the card that makes the video needless. */
export function videoOffer(name: string, { theme, title, text, heap }: VideoLook) {
  const { ink } = edition().palette;
  return offer(name, { theme, title, prop: "icons/video", propWidth: 118, close: "clickBtnX" }, [
    node("goods", { box: [440, 70, 400, 360] }, [
      sprite("rays", "offers/rays", { box: [10, -16, 380, 380] }),
      label("txt", text, { box: [-30, 18, 460, 44], fontSize: 29, color: ink }),
      sprite("icon", heap, { box: [100, 72, 200, 180], fit: "contain" }),
      digits("gold", "0", { box: [20, 256, 360, 74], align: "center" }),
      adCardTip("tip", { box: [34, 314, 332, 50] }),
    ]),
    primaryButton("btn_take", "免费领取", {
      box: [475, 442, 330, 94],
      fontSize: 38,
      icon: "icons/video",
      click: "clickBtnVideoAd",
    }),
    adCardOffer("card", 970, 94),
  ]);
}

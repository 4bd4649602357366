/*
 * Builds the parts of a dialog that offers a reward for a video. videoOffer sets the caller's
 * content first, then the button and the ad card, and goldForVideo makes one such content with a
 * heap of gold. The gleam is given the button's own size, 330 by 94, so the two have to change
 * together.
 */
import { gleam } from "../common/offers/Gleam.prefab";
import { offer } from "../common/offers/offer.prefab";
import { adCardOffer, adCardTip } from "../common/videos/adCard.prefab";
import { primaryButton } from "../core/kit";
import { edition } from "../core/kit/Edition";
import { type Children, digits, label, node, type PictureName, sprite } from "../engine";

/**
 * The close handler is left out because videoOffer sets it itself, to clickBtnX.
 */
type Look = Omit<Parameters<typeof offer>[1], "close">;

/** What there is in the middle, and at the right the card that makes the video needless. */
export const videoOffer = (name: string, look: Look, children: Children) =>
  offer(name, { ...look, close: "clickBtnX" }, [
    ...children,
    primaryButton(
      "btn_take",
      "免费领取",
      {
        box: [475, 442, 330, 94],
        fontSize: 38,
        icon: "icons/video",
        guard: 1,
        click: "clickBtnVideoAd",
      },
      [gleam(330, 94)],
    ),
    adCardOffer("card", 970, 94),
  ]);

/**
 * The number starts at "0", and the caller gives only the text and the picture.
 */
export const goldForVideo = (text: string, heap: PictureName) =>
  node("goods", { box: [440, 70, 400, 360] }, [
    sprite("rays", "offers/rays", { box: [10, -16, 380, 380] }),
    label("txt", text, { box: [-30, 18, 460, 44], fontSize: 29, color: edition().palette.ink }),
    sprite("icon", heap, { box: [100, 72, 200, 180], fit: "contain" }),
    digits("gold", "0", { box: [20, 256, 360, 74], align: "center" }),
    adCardTip("tip", { box: [34, 314, 332, 50] }),
  ]);

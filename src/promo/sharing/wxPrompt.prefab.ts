/*
 * Lays out a prompt screen that several WxPrompt subclasses can share: the caller passes the
 * component class, the node name and a look, and gets a finished screen back. The look's title and
 * icon go to the offer frame, its text to the first label. lbWinZent and lbShareAward start empty
 * and have to be filled at run time.
 */
import { offer } from "../../common/offers/offer.prefab";
import { edition, primaryButton } from "../../core/kit";
import { label, type PictureName, richText, screen, sprite } from "../../engine";
import type { WxPrompt } from "./WxPrompt";

interface Look {
  title: PictureName;
  icon: PictureName;
  text: string;
}

export const wxPrompt = (type: new () => WxPrompt, name: string, { title, icon, text }: Look) => {
  // Read on each call rather than on import, so the colours are those of the edition in force when
  // the screen is built.
  const { ink, alert } = edition().palette;
  return screen(
    type,
    offer(
      name,
      { theme: "season", title, prop: icon, propWidth: 118, compact: true, close: "clickBtnClose" },
      [
        sprite("win", "panels/toast", { box: [348, 94, 600, 150] }, [
          sprite("icon", "icons/coin", { box: [24, 28, 92, 92], fit: "contain" }),
          richText("lbWinZent", "", { at: [348, 72], fontSize: 90, bold: true }),
        ]),
        label("text", text, { box: [340, 296, 616, 46], fontSize: 31, color: ink }),
        label("lbShareAward", "", { box: [340, 350, 616, 44], fontSize: 28, color: alert }),
        primaryButton("btn_share", "分享", {
          box: [483, 442, 330, 94],
          fontSize: 38,
          icon: "icons/share",
          click: "clickBtnShare",
        }),
      ],
    ),
  );
};

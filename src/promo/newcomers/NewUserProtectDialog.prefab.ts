/*
 * Lays out the compact dialog that tells a new player his gold was spared. lb_tip carries a text
 * of its own, which stays unless NewUserProtectDialog is given another, while lb_desc is empty
 * until it is given one.
 */
import { offer } from "../../common/offers/offer.prefab";
import { edition, primaryButton } from "../../core/kit";
import { label, richText, screen, sprite } from "../../engine";
import { NewUserProtectDialog } from "./NewUserProtectDialog";

/**
 * The two buttons differ: clickBtnClose destroys the dialog itself, whereas clickContinueGame just
 * emits the wish to play on.
 */
export default () => {
  const { ink, alert } = edition().palette;
  return screen(
    NewUserProtectDialog,
    offer(
      "newuser_protect_dialog",
      {
        theme: "comfort",
        title: "offers/title-guard",
        prop: "goods/protect-card",
        propWidth: 116,
        compact: true,
        close: "clickBtnClose",
      },
      [
        sprite("light", "offers/rays", { box: [468, 64, 360, 360] }),
        sprite("card", "goods/protect-card", { box: [576, 96, 144, 170], fit: "contain" }),
        label("lb_tip", "新手保护生效，本局不扣金币", {
          box: [340, 284, 616, 48],
          fontSize: 33,
          color: alert,
        }),
        richText("lb_desc", "", { at: [648, 366], fontSize: 27, color: ink, bold: true }),
        primaryButton("btn_continue", "继续游戏", {
          box: [488, 442, 320, 94],
          fontSize: 38,
          click: "clickContinueGame",
        }),
      ],
    ),
  );
};

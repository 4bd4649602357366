/*
 * Lays out one tile of the store as a button with a picture, a badge, a VIP tag and three buttons
 * for buying. The tile and these buttons share one click method, so a tap beside the price does
 * the same as one on it. The badge starts with width 0 and is sized by its Layout around the text.
 */
import { edition, primaryButton, secondaryButton } from "../core/kit";
import { button, Layout, label, owned, sprite, use } from "../engine";
import { StoreItem } from "./StoreItem";
import { vipBenefits } from "./StoreVipBenefits.prefab";

/**
 * Puts the three buttons on the same spot; StoreItem.show activates one of them at a time.
 */
const buying = { box: [34, 204, 240, 72], fontSize: 32, click: "clickBtnCharge" } as const;

export const storeItem = () =>
  owned(
    StoreItem,
    button("store_item", "panels/tile", { box: [0, 0, 308, 290], click: "clickBtnCharge" }, [
      label("title", "", { box: [16, 19, 276, 44], fontSize: 30, color: edition().palette.ink }),
      sprite("icon", undefined, { box: [74, 71, 160, 132], fit: "contain" }),
      sprite(
        "dialog",
        "panels/badge",
        { box: [154, 58, 0, 36], anchor: [0.5, 0.5], with: [use(Layout, { padding: 14, resize: true })] },
        [label("txt", "", { fontSize: 21, color: "#FFFFFF" })],
      ),
      secondaryButton("btn_use_zuans", "", { ...buying, icon: "icons/diamond" }),
      secondaryButton("btn_use_rmb", "", buying),
      primaryButton("btn_exchange", "兑换", buying),
      vipBenefits({ box: [-10, -19, 180, 40] }),
      sprite("icon_hot", "panels/corner-hot", { at: [270, 6] }),
    ]),
  );

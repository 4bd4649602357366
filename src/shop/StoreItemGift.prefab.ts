/*
 * Lays out the dialog of a gift pack: a row of three cells, resized by its Layout, above the
 * button to buy. StoreItemGift fills the cells by position, so their order counts, not their
 * names.
 */
import { chargeButton } from "../common/offers/ChargeBtn.prefab";
import { offer, offerCell } from "../common/offers/offer.prefab";
import { Layout, node, screen, use } from "../engine";
import { StoreItemGift } from "./StoreItemGift";

export default () =>
  screen(
    StoreItemGift,
    offer("storeItem_gift", { theme: "festive", close: "clickBtnClose" }, [
      node(
        "goods",
        { box: [800, 94, 0, 322], anchor: [0.5, 0.5], with: [use(Layout, { spacingX: 18, resize: true })] },
        ["first", "second", "third"].map(offerCell),
      ),
      chargeButton("btn_charge", { box: [630, 442, 340, 94], click: "clickBtnCharge" }),
    ]),
  );

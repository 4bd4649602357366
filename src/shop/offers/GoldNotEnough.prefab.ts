/*
 * Lays out the dialog for a player short of gold: a line for the least gold needed and two cells,
 * "left" and "right". Both cells start inactive, and GoldNotEnough turns on those it has an offer
 * for. A single offer uses the right cell, which has the primary button.
 */
import { chargeButton } from "../../common/offers/ChargeBtn.prefab";
import { darkLine, offer, rateTag } from "../../common/offers/offer.prefab";
import { digits, owned, screen, sprite, use } from "../../engine";
import { extra } from "./choices.prefab";
import { goods } from "./fastCharge.prefab";
import { GoldNotEnough } from "./GoldNotEnough";
import { GoldNotEnoughItem } from "./GoldNotEnoughItem";
import { GoldPack } from "./GoldPack";

export default () =>
  screen(
    GoldNotEnough,
    offer(
      "gold_notenough",
      {
        theme: "comfort",
        title: "offers/title-short",
        cat: "offers/cat-sad",
        prop: "offers/purse",
        propWidth: 150,
        close: "clickBtnClose",
      },
      [
        darkLine("least", { box: [490, 69, 620, 50] }),
        goods([pack("left", 446, "secondary"), pack("right", 830, "primary")]),
      ],
    ),
  );

/**
 * Two components share the cell's node: GoldPack, which writes the picture, amounts and price, and
 * GoldNotEnoughItem, which takes the click. GoldPack finds the children by the names given here,
 * so a renamed child must be renamed there too.
 */
const pack = (name: string, left: number, kind: "primary" | "secondary") =>
  owned(
    GoldNotEnoughItem,
    sprite(name, "offers/cell", { box: [left, 158, 324, 286], active: false, with: [use(GoldPack)] }, [
      sprite("icon", undefined, { box: [84, 6, 156, 124], fit: "contain" }),
      digits("lb_cash", "", { box: [20, 131, 284, 58], align: "center" }),
      extra("vip", [46, 195], "goods/vip-points"),
      extra("magic", [190, 195]),
      chargeButton("btn", { box: [22, 240, 280, 92], kind, click: "clickBtnConfirm" }),
      rateTag("rate", -8, -6),
    ]),
  );

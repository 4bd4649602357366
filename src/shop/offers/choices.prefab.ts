/*
 * Builds the parts that screens with several packs have in common. A screen passes a function that
 * makes its packs, and choices calls it for each moment, wraps the result in an offer with the
 * look of that moment and leaves it inactive. The counter of the least gold is added at the
 * "short" moment alone; at the others the condition yields false in its place. The cell of a pack
 * gets its index, which its button passes on as a string to the screen's click method.
 */
import { chargeButton } from "../../common/offers/ChargeBtn.prefab";
import { type OfferOptions, offer, rateTag } from "../../common/offers/offer.prefab";
import { edition } from "../../core/kit/Edition";
import { type Children, digits, label, type Node, node, type PictureName, sprite, use } from "../../engine";
import { GoldPack } from "./GoldPack";
import type { Moment } from "./PackChoice";

/** How a choice of packs looks at each moment. */
const LOOKS: Record<Moment, Omit<OfferOptions, "close">> = {
  daily: { theme: "festive", title: "offers/title-daily", prop: "hall/offer-surprise", propWidth: 130 },
  windfall: {
    theme: "windfall",
    title: "offers/title-windfall",
    prop: "hall/offer-windfall",
    propWidth: 130,
  },
  short: {
    ...{ theme: "comfort", title: "offers/title-short" },
    ...{ cat: "offers/cat-sad", prop: "offers/purse", propWidth: 150 },
  },
};

/**
 * The compiler demands a look in LOOKS for a new Moment, but not an entry here. Without one no
 * offer is built for it.
 */
const MOMENTS: readonly Moment[] = ["daily", "windfall", "short"];

/** One offer for each moment, with the same packs. */
export const choices = (packs: () => Children) =>
  MOMENTS.map((moment) =>
    listed(
      offer(moment, { ...LOOKS[moment], close: "clickBtnClose" }, [
        ...packs(),
        moment === "short" && leastGold(),
      ]),
    ),
  );

/** Shows when its list is there. */
export function listed(offer: Node): Node {
  // Starts inactive, so that no offer with empty texts is seen before its list has come. The same
  // node is returned, which lets the call stand within a tree.
  offer.active = false;
  return offer;
}

/**
 * The least gold that the current room asks for. The caption ends at 16 + 174 = 190 and the value
 * begins at 192, which leaves it 64 of the 270 units.
 */
function leastGold() {
  const { cream, money } = edition().palette;
  // Hidden and without a value until the screen has a number to put in.
  return sprite("min_gold", "panels/counter", { box: [46, 94, 270, 50], active: false }, [
    label("txt", "当前房间最低准入", { box: [16, 9, 174, 30], fontSize: 22, color: cream }),
    label("value", "", { box: [192, 9, 64, 30], fontSize: 22, color: money }),
  ]);
}

/** A pack of gold, 296 x 340. Its button tells the screen its place on the list. */
export const goldPack = (name: string, [left, top]: readonly [number, number], index: number) =>
  sprite(name, "offers/cell", { box: [left, top, 296, 340], with: [use(GoldPack)] }, [
    sprite("icon", undefined, { box: [70, 10, 156, 128], fit: "contain" }),
    digits("lb_cash", "", { box: [16, 143, 264, 54], align: "center" }),
    sprite("extras", "panels/inset", { box: [22, 200, 252, 50] }),
    extra("vip", [32, 206], "goods/vip-points"),
    extra("magic", [162, 206]),
    chargeButton("btn", {
      ...{ box: [22, 257, 252, 72], kind: "secondary", flat: true },
      ...{ click: "clickBtnCharge", data: String(index) },
    }),
    rateTag("rate", -8, -10),
  ]);

/** Something that comes with the gold, and how many of it. */
export const extra = (name: string, [left, top]: readonly [number, number], picture?: PictureName) =>
  node(name, { box: [left, top, 108, 38] }, [
    sprite("icon", picture, { box: [0, 0, 38, 38], fit: "contain" }),
    label("num", "", { box: [44, 3, 64, 32], fontSize: 22, color: edition().palette.ink, align: "left" }),
  ]);

/*
 * Lays out the pack screen for FirstRechargeBigGiftPackage: a row of tabs, a panel with the gold
 * of the chosen level, and the button to buy it. One panel serves the levels in turn, since the
 * class rewrites it for each tab. What comes with the gold is not laid out here but copied from
 * the template "ndMagicItem" into "magic_panel", once for each item.
 */
import { chargeButton } from "../../common/offers/ChargeBtn.prefab";
import { offer } from "../../common/offers/offer.prefab";
import { outlined, tabRow } from "../../core/kit";
import { edition } from "../../core/kit/Edition";
import { AwardItem } from "../../core/widgets/AwardItem";
import { digits, Layout, label, node, owned, screen, sprite, template, use } from "../../engine";
import { FirstRechargeBigGiftPackage } from "./FirstRechargeBigGiftPackage";

export default () => {
  const { faint } = edition().palette;
  // The row "magic_panel" starts with a width of 0 and a centred anchor, because its Layout
  // resizes it to the tiles: two of 176 with a gap of 14 need 366.
  return screen(
    FirstRechargeBigGiftPackage,
    offer(
      "firstRechargeBigGiftPackage",
      {
        ...{ theme: "festive", title: "offers/title-starter", close: "clickBtnClose" },
        ...{ prop: "goods/pack-4", propWidth: 176 },
      },
      [
        tabRow("tabs", { box: [330, 84, 924, 74], fontSize: 32 }),
        sprite("goods", "panels/inset", { box: [330, 172, 924, 252] }, [
          sprite("rays", "offers/rays", { box: [-16, -80, 380, 380] }),
          sprite("icon", undefined, { box: [88, 16, 172, 142], fit: "contain" }),
          digits("lb_gold", "", { box: [20, 162, 308, 66], align: "center" }),
          sprite("bg_label_fanli", "offers/tag", { box: [-12, -8, 166, 54] }, [
            label("txt", "", {
              ...{ box: [8, 8, 150, 38], fontSize: 28, color: "#FFFFFF" },
              ...outlined("red"),
            }),
          ]),
          node(
            "magic_panel",
            {
              ...{ box: [624, 20, 0, 208], anchor: [0.5, 0.5] },
              with: [use(Layout, { spacingX: 14, resize: true })],
            },
            [template("ndMagicItem", magicItem)],
          ),
        ]),
        label("note", "每个礼包只能购买一次", { box: [336, 470, 270, 36], fontSize: 22, color: faint }),
        chargeButton("btn_charge", { box: [622, 442, 340, 94], click: "clickBtnCharge" }),
      ],
    ),
  );
};

/** Something that comes with the gold. */
function magicItem() {
  const { alert, ink } = edition().palette;
  // AwardItem has to sit on the root of the tile, since the class asks each copy for it and calls
  // show() there. The tile stands at 0, 0 because the Layout of the row places it.
  return owned(
    AwardItem,
    sprite("item", "panels/tile", { box: [0, 0, 176, 208] }, [
      node("name", { box: [0, 12, 176, 36] }, [
        label("txt", "", { box: [10, 0, 156, 36], fontSize: 24, color: ink }),
      ]),
      node("award", { box: [0, 0, 176, 208] }, [
        sprite("icon", undefined, { box: [40, 52, 96, 96], fit: "contain" }),
        label("lb_cnt", "", { box: [10, 154, 156, 38], fontSize: 28, color: alert }),
      ]),
    ]),
  );
}

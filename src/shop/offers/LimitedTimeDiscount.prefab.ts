/*
 * Lays out the weekly packs as three cell templates in a row that stays empty until
 * LimitedTimeDiscount fills it. The templates differ in their button, and the screen picks one by
 * the position of the offer. Their names, item_0 to item_2, come from the order of BUTTONS.
 */
import { offer, rateTag } from "../../common/offers/offer.prefab";
import { infoButton, primaryButton, secondaryButton } from "../../core/kit";
import { edition } from "../../core/kit/Edition";
import { digits, Layout, label, node, owned, screen, sprite, template, use } from "../../engine";
import { listed } from "./choices.prefab";
import { LimitedTimeDiscount } from "./LimitedTimeDiscount";
import { LimitedTimeDiscountItem } from "./LimitedTimeDiscountItem";

/** The dearest one has the main button. */
const BUTTONS = [secondaryButton, infoButton, primaryButton];

/**
 * The row starts with width 0 and its anchor in the middle, so it grows to both sides as cells are
 * added. Three cells of 296 with two gaps of 18 make 924, which is the ROOM that
 * LimitedTimeDiscount allows. A further entry in BUTTONS adds a template, but the screen's index %
 * 3 must change with it.
 */
export default () =>
  screen(
    LimitedTimeDiscount,
    node("limited_time_discount", [
      listed(
        offer(
          "offer",
          {
            ...{ theme: "festive", title: "offers/title-limited", close: "clickBtnClose" },
            ...{ prop: "hall/offer-discount", propWidth: 112 },
          },
          [
            node(
              "goods",
              {
                ...{ box: [792, 88, 0, 366], anchor: [0.5, 0.5] },
                with: [use(Layout, { spacingX: 18, resize: true })],
              },
              BUTTONS.map((_, look) => template(`item_${look}`, () => item(look))),
            ),
            label("limit", "每个礼包每周限购1次", {
              ...{ at: [800, 482], fontSize: 24, color: edition().palette.faint },
            }),
          ],
        ),
      ),
    ]),
  );

/**
 * The click goes to clickBtnBuy of LimitedTimeDiscountItem, which owns the cell. "refresh" lies
 * across the icon and is shown for a pack already bought.
 */
function item(look: number) {
  const { cream, faint } = edition().palette;
  return owned(
    LimitedTimeDiscountItem,
    sprite("item", "offers/cell", { box: [0, 0, 296, 366] }, [
      sprite("icon", undefined, { box: [70, 12, 156, 130], fit: "contain" }),
      digits("lb_cash", "", { box: [16, 146, 264, 56], align: "center" }),
      label("count", "", { box: [18, 210, 260, 36], fontSize: 24, color: faint }),
      BUTTONS[look]!("btn", "", { box: [18, 258, 260, 88], fontSize: 31, click: "clickBtnBuy" }),
      sprite("refresh", "panels/counter", { box: [18, 74, 260, 54] }, [
        label("txt", "", { box: [12, 8, 236, 38], fontSize: 24, color: cream }),
      ]),
      rateTag("rate", -8, -10),
    ]),
  );
}

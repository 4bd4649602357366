/*
 * Lays out the store: tabs on the left, a paged list of tiles beside them and a bar with the title
 * and the bank on top. Store finds tabs, body/sv_magic, topBar/title and btn_vip by these names,
 * so they have to match. The body stretches with the screen, and Store fits the columns to its
 * width again whenever it is resized.
 */
import { pagedList } from "../common/lists/PagedList.prefab";
import { bank, quietButton, tabs, topBar } from "../core/kit";
import { BlockInput, node, screen, sprite, use } from "../engine";
import { Store } from "./Store";
import { storeItem } from "./StoreItem.prefab";

const SPACING = 16;
/** Flags and badges stick out of their tiles. */
const PADDING = 20;

export default () =>
  screen(
    Store,
    node("store", [
      sprite("bg", "panels/page", { fill: true, fit: "cover", with: [use(BlockInput)] }),
      sprite("mascot", "hall/mascot", { box: [62, 464, 180, 200], hold: "bottom left", fit: "contain" }),
      quietButton("btn_vip", "VIP特权", {
        box: [44, 650, 216, 80],
        hold: "bottom left",
        fontSize: 28,
        icon: "icons/crown",
        click: "clickBtnVip",
      }),
      tabs("tabs", { box: [44, 134, 216, 320], hold: "top left" }),
      node("body", { box: [268, 106, 1346, 644], hold: "stretch" }, [
        pagedList(
          "sv_magic",
          { box: [0, 0, 1346, 644], spacing: SPACING, padding: PADDING, empty: "暂无商品" },
          storeItem,
        ),
      ]),
      topBar({ title: "商城", back: "clickBtnClose" }, [bank(1020, 13, "right")]),
    ]),
  );

/*
 * Lays out the dialog of VIP privileges, one grade at a time: progress and benefits on the left,
 * the free gift and the paid offer on the right, an arrow at either side for turning pages. Texts,
 * pictures and lists that depend on the grade start out empty, and the templates are there to be
 * copied for benefits and goods. Click strings name methods of VipInfoList.
 */
import { goodsTile } from "../../common/offers/goodsTile.prefab";
import { dialog, type Edition, infoButton, primaryButton, secondaryButton } from "../../core/kit";
import {
  button,
  Layout,
  label,
  type Node,
  node,
  progressBar,
  richText,
  screen,
  scrollView,
  sprite,
  template,
  use,
} from "../../engine";
import { VipInfoList } from "./VipInfoList";

/**
 * Centres the arrows on the dialog: 278 and half of 84 make 320, half of its height of 640.
 */
const ARROW = { top: 278, size: 84 };

/**
 * Colours that come from the palette follow the edition; those written as codes are the same in
 * each.
 */
export default ({ palette }: Edition) => {
  // Both gift panels use this and the list below, so their children share the names "title" and
  // "goods" and can only be told apart by the path through "gift" or "offer".
  const heading = (text: string) =>
    label("title", text, { box: [24, 10, 300, 36], fontSize: 27, color: "#7A4A1E", align: "left" });
  /** Where a fourth item begins, the player sees that there is more. */
  const goods = () =>
    scrollView("goods", { box: [14, 48, 432, 178], direction: "horizontal", layout: { padding: 6 } }, [
      template("goods", () => goodsTile("goods", { box: [0, 2, 128, 130] })),
    ]);

  // Some parts share one place and are meant to take turns: "locked" has the very box of "offer"
  // and starts hidden, and "arrived" lies where "lb_progress" does. Move or resize such a pair
  // together.
  return screen(
    VipInfoList,
    dialog("vipinfo_list", { size: [1340, 640], title: "VIP特权", close: "clickClose" }, [
      sprite("grade", "panels/inset", { box: [44, 112, 600, 490] }, [
        sprite("rays", "table/result-rays", { box: [10, -18, 240, 240], opacity: 150 }),
        sprite("badge", undefined, { box: [30, 16, 200, 200], fit: "contain" }),
        label("lb_progress", "", {
          box: [250, 36, 320, 44],
          fontSize: 28,
          color: palette.ink,
          align: "left",
        }),
        label("arrived", "已升级", {
          box: [250, 36, 320, 44],
          fontSize: 30,
          color: "#16855F",
          align: "left",
        }),
        progressBar("progress", { box: [250, 86, 316, 32], margin: 4 }),
        label("tip", "1元=100点积分", {
          box: [250, 142, 152, 36],
          fontSize: 21,
          color: palette.faint,
          align: "left",
        }),
        infoButton("btn_uplevel", "去升级", {
          box: [410, 126, 156, 72],
          fontSize: 29,
          click: "clickBtnUpLevel",
        }),
        node("benefits", { box: [64, 234, 510, 240], with: [use(Layout, { type: "column" })] }),
        template("benefit", () =>
          node("benefit", { box: [64, 0, 510, 34] }, [
            sprite("icon", "icons/star", { box: [0, 3, 28, 28] }),
            richText("txt", "", { at: [38, 17], anchor: [0, 0.5], fontSize: 25, color: palette.ink }),
          ]),
        ),
      ]),
      sprite("gift", "panels/inset", { box: [662, 112, 634, 228] }, [
        heading("免费礼包"),
        goods(),
        primaryButton("btn_receive", "领取", {
          box: [452, 78, 170, 84],
          click: "clickBtnReceive",
        }),
        sprite("got", "table/seal", { box: [478, 86, 126, 72], angle: 12, active: false }, [
          label("txt", "已领取", { box: [8, 8, 110, 54], fontSize: 30, color: palette.alert }),
        ]),
      ]),
      sprite("offer", "panels/inset", { box: [662, 356, 634, 246] }, [
        heading("超值礼包"),
        goods(),
        sprite("pack", undefined, { box: [458, 14, 150, 134], fit: "contain" }),
        secondaryButton("btn_buy", "", { box: [445, 156, 184, 76], fontSize: 30, click: "clickBtnBuy" }),
      ]),
      sprite("locked", "panels/inset", { box: [662, 356, 634, 246], active: false }, [
        sprite("icon", "icons/lock", { box: [96, 72, 96, 96] }),
        label("txt", "升到VIP3后，\n每级都可用钻石购买超值礼包", {
          box: [214, 66, 400, 110],
          fontSize: 27,
          color: palette.faint,
          align: "left",
          lineHeight: 44,
        }),
      ]),
      arrow("iconArrowLeft", -42, "clickBtnArrowLeft"),
      arrow("iconArrowRight", 1298, "clickBtnArrowRight"),
    ]),
  );
};

/**
 * Builds one arrow, hidden until it is switched on. The left edges of -42 and 1298 put the centres
 * at 0 and 1340, so each arrow sits astride an edge of the dialog. They reach in to 42 and from
 * 1298, just clear of the panels, which span 44 to 1296.
 */
function arrow(name: string, left: number, click: string): Node {
  // The button has no picture of its own; the arrow is a child, so it can be mirrored by itself.
  const made = button(
    name,
    undefined,
    { box: [left, ARROW.top, ARROW.size, ARROW.size], active: false, click },
    [sprite("icon", "vip/arrow", { box: [0, 0, ARROW.size, ARROW.size] })],
  );
  // One picture serves both sides. A negative left edge marks the left arrow, whose icon is
  // flipped.
  if (left < 0) made.child("icon")!.scaleX = -1;
  return made;
}

/*
 * Builds the close look at one offer: pictures on the left, name, description, price and button on
 * the right, under a bar with the player's money. The widths are worked out from the visible
 * screen when the prefab is built, and both halves take theirs from the same number. The texts and
 * pictures of the offer are left empty for the component to fill.
 */
import { bank, counter, type Edition, primaryButton, topBar } from "../../core/kit";
import { FittedPanel } from "../../core/widgets/FittedPanel";
import { Spinner } from "../../core/widgets/Spinner";
import {
  BlockInput,
  button,
  Layout,
  label,
  node,
  owned,
  screen,
  scrollView,
  sprite,
  template,
  use,
  visibleSize,
} from "../../engine";
import { ExchangeConfirm } from "./ExchangeConfirm";
import { ExchangePages } from "./ExchangePages";

/**
 * Stands between the two sheets: it is taken off before halving the width and added again where
 * the right sheet starts.
 */
const GAP = 28;
const HEIGHT = 560;

export default (edition: Edition) => {
  const { width: screenWidth } = visibleSize();
  // At least 44 stay free on either side. A screen of 1400 gives 1312 and halves of 642; from 1544
  // on the width stays at 1456, with halves of 714. The body is centred on 812.
  const width = Math.min(1456, screenWidth - 88);
  const half = (width - GAP) / 2;
  return screen(
    ExchangeConfirm,
    node("exchange_confirm", [
      sprite("bg", "panels/page", { fill: true, fit: "cover", with: [use(BlockInput)] }),
      node("body", { box: [812 - width / 2, 142, width, HEIGHT], with: [use(FittedPanel)] }, [
        pages(half),
        info(edition, half),
      ]),
      topBar({ title: "兑换详情", back: "onClickCloseBtn" }, [
        counter("currency", "goods/point", "", { box: [776, 13, 220, 66], hold: "right" }),
        bank(1020, 13, "right"),
      ]),
    ]),
  );
};

function pages(width: number) {
  const view = width - 48;
  // Keeps the picture clear of the arrows. A sheet of 500 gives a view of 452 and a side of 282,
  // so the picture starts at 24 + 85 = 109, while the left arrow ends at 96. With a sheet of 714
  // the side is capped at 340.
  const side = Math.min(340, view - 170);
  return owned(
    ExchangePages,
    sprite("pages", "panels/sheet", { box: [0, 0, width, HEIGHT] }, [
      sprite("rays", "mall/rays", { box: [(width - 500) / 2, 10, 500, 500] }),
      scrollView("list", { box: [24, 24, view, 470], direction: "horizontal" }, [
        template("page", () =>
          node("page", { box: [0, 0, view, 470] }, [
            sprite("picture", undefined, {
              box: [(view - side) / 2, (470 - side) / 2, side, side],
              fit: "contain",
            }),
            sprite("loading", "icons/loading", { at: [view / 2, 235], with: [use(Spinner)] }),
          ]),
        ),
      ]),
      arrow("btn_back", 20, "onClickBack", 180),
      arrow("btn_next", width - 96, "onClickNext", 0),
      node(
        "dots",
        {
          box: [width / 2, 506, 0, 16],
          anchor: [0.5, 0.5],
          with: [use(Layout, { spacingX: 16, resize: true })],
        },
        [template("dot", () => label("dot", "●", { fontSize: 22 }))],
      ),
    ]),
  );
}

/**
 * One glyph serves both ways: the back arrow is the same picture turned by 180 degrees. `click` is
 * the name of a method on ExchangePages, which owns this part.
 */
const arrow = (name: string, left: number, click: string, angle: number) =>
  button(name, "buttons/round-light", { box: [left, 224, 76, 76], click }, [
    sprite("icon", "icons/glyph-arrow", { box: [21, 19, 34, 34], angle, color: "#8A1A12" }),
  ]);

function info({ palette: { ink, faint, alert } }: Edition, width: number) {
  // Leaves 44 on both sides. The price is placed from the right edge of its box, so icon and
  // number keep together at whatever width.
  const room = width - 88;
  return sprite("info", "panels/sheet", { box: [width + GAP, 0, width, HEIGHT] }, [
    label("name", "", { box: [44, 24, room, 60], fontSize: 40, color: ink, align: "left" }),
    label("desc", "", {
      box: [44, 94, room, 210],
      fontSize: 27,
      color: faint,
      align: "left",
      valign: "top",
      bold: false,
    }),
    sprite("price", "panels/inset", { box: [44, 324, room, 84] }, [
      label("caption", "兑换价格", { box: [28, 20, 150, 44], fontSize: 28, color: faint, align: "left" }),
      sprite("currency", undefined, { box: [room - 200, 15, 54, 54], fit: "contain" }),
      label("txt", "", { box: [room - 136, 14, 112, 56], fontSize: 38, color: alert, align: "right" }),
    ]),
    primaryButton("btn_exchange", "兑换", {
      box: [(width - 320) / 2, 442, 320, 92],
      fontSize: 38,
      click: "onClickBtnExchange",
    }),
  ]);
}

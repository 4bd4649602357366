/*
 * Lays out the exchange screen: departments on the left, a paged list of goods with the daily
 * limit above it, and a bar with the currencies and the rules. Departments and currencies are
 * given as templates, because the component adds one copy for each that the server names.
 */
import { pagedList } from "../../common/lists/PagedList.prefab";
import { counter, type Edition, quietButton, topBar } from "../../core/kit";
import { BlockInput, Layout, label, node, screen, scrollView, sprite, template, use } from "../../engine";
import { Exchange } from "./Exchange";
import { exchangeDept } from "./ExchangeDept.prefab";
import { exchangeItem } from "./ExchangeItem.prefab";

/** Flags stick out of their cells. */
const PADDING = 14;

/**
 * The limit's text starts at PADDING, in line with the first cell of the list. It is inactive
 * until the component has a shelf to tell about. The row of currencies is anchored at its right
 * edge and sized by its layout, so more counters make it grow to the left, away from btn_rule.
 */
export default ({ palette }: Edition) =>
  screen(
    Exchange,
    node("exchange", [
      sprite("bg", "panels/page", { fill: true, fit: "cover", with: [use(BlockInput)] }),
      scrollView(
        "depts",
        { box: [44, 104, 252, 646], hold: "top left", layout: { spacingY: 14, padding: 30 } },
        [template("exchange_dept", exchangeDept)],
      ),
      node("body", { box: [310, 104, 1300, 646], hold: "stretch" }, [
        label("lb_limit", "", {
          box: [PADDING, 24, 600, 44],
          hold: "top left",
          fontSize: 25,
          color: palette.faint,
          align: "left",
          active: false,
        }),
        pagedList(
          "sv_magic",
          {
            box: [0, 70, 1300, 576],
            anchor: [0, 0.5],
            hold: "left",
            spacing: 16,
            padding: PADDING,
            empty: "暂无商品",
          },
          exchangeItem,
        ),
      ]),
      topBar({ title: "积分商城", back: "onClickCloseBtn" }, [
        node(
          "currencies",
          {
            box: [1140, 13, 240, 66],
            anchor: [1, 0.5],
            hold: "right",
            with: [use(Layout, { spacingX: 24, resize: true })],
          },
          [template("currency", () => counter("currency", "goods/point", "", { box: [0, 0, 240, 66] }))],
        ),
        quietButton("btn_rule", "规则", {
          box: [1414, 8, 150, 78],
          hold: "right",
          fontSize: 30,
          click: "onClickBtnRule",
        }),
      ]),
    ]),
  );

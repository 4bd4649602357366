import { type Label, stopTweens, tween } from "../engine";
import { exchangeMoneyNum } from "./utils/money";

const RUN_SECONDS = 0.6;

/** What each label stands at. */
const amounts = new WeakMap<Label, { amount: number }>();

/** Shows gold or diamonds; later changes run up or down to the new amount. */
export function showAmount(label: Label, amount: number) {
  const write = (now: { amount: number }) => {
    if (label.isValid) label.text = exchangeMoneyNum(Math.round(now.amount));
  };
  const shown = amounts.get(label);
  if (!shown) {
    amounts.set(label, { amount });
    return write({ amount });
  }
  stopTweens(shown);
  tween(shown).to(RUN_SECONDS, { amount }, { ease: "quadOut", onUpdate: write }).start();
}

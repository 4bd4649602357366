import { type Label, stopTweens, tween } from "../engine";
import { exchangeMoneyNum } from "./utils/money";

const RUN_SECONDS = 0.6;

/** What each label stands at. */
const amounts = new WeakMap<Label, { amount: number }>();

/** Shows gold or diamonds; later changes run up or down to the new amount, unless they come in small steps. */
export function showAmount(label: Label, amount: number, runs = true) {
  const write = (now: { amount: number }) => {
    if (label.isValid) label.text = exchangeMoneyNum(Math.round(now.amount));
  };
  const shown = amounts.get(label);
  if (shown) stopTweens(shown);
  if (!shown || !runs) {
    amounts.set(label, { amount });
    return write({ amount });
  }
  tween(shown).to(RUN_SECONDS, { amount }, { ease: "quadOut", onUpdate: write }).start();
}

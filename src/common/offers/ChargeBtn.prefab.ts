import { button, label, type Place, sprite, use } from "../../engine";
import { ChargeBtn } from "./ChargeBtn";

interface ChargeButtonOptions extends Place {
  box: readonly [left: number, top: number, width: number, height: number];
  /** The screen's method that buys. */
  click: string;
}

/** The main button of an offer; `this.part(name, ChargeBtn).updateBtn(offer)` writes its prices. */
export function chargeButton(name: string, options: ChargeButtonOptions) {
  const [, , width, height] = options.box;
  const middle = width / 2;
  return button(name, "buttons/primary", { ...options, with: [use(ChargeBtn)] }, [
    label("price", "", { at: [middle, 0.37 * height], fontSize: 38, color: "#6A2E05" }),
    sprite("line", "panels/plain", { box: [middle - 60, 0.7 * height - 1, 120, 2], color: "#8A4A12" }),
    label("price_original", "", { at: [middle, 0.7 * height], fontSize: 20, color: "#8A4A12" }),
  ]);
}

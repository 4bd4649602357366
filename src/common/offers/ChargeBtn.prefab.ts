import { button, label, type SizedPlace, sprite, use } from "../../engine";
import { ChargeBtn } from "./ChargeBtn";
import { gleam } from "./Gleam.prefab";

interface ChargeButtonOptions extends SizedPlace {
  /** The screen's method that buys. */
  click: string;
  kind?: keyof typeof LOOKS;
}

const LOOKS = {
  primary: { price: { color: "#6A2E05" }, original: "#8A4A12" },
  secondary: { price: { color: "#FFFFFF", outline: { color: "#0B5A43", width: 4 } }, original: "#E4FFF0" },
} as const;

/** The button of an offer; `this.part(name, ChargeBtn).updateBtn(offer)` writes its prices. */
export function chargeButton(name: string, { kind = "primary", ...options }: ChargeButtonOptions) {
  const [, , width, height] = options.box;
  const middle = width / 2;
  const { price, original: color } = LOOKS[kind];
  return button(name, `buttons/${kind}`, { ...options, with: [use(ChargeBtn)] }, [
    kind === "primary" && gleam(width, height),
    label("price", "", { at: [middle, 0.37 * height], fontSize: 38, ...price }),
    sprite("line", "panels/plain", { box: [middle - 60, 0.7 * height - 1, 120, 2], color }),
    label("price_original", "", { at: [middle, 0.7 * height], fontSize: 20, color }),
  ]);
}

import { outlined } from "../../core/kit";
import { button, label, type SizedPlace, sprite, use } from "../../engine";
import { ChargeBtn } from "./ChargeBtn";
import { gleam } from "./Gleam.prefab";

interface ChargeButtonOptions extends SizedPlace {
  /** The screen's method that buys. */
  click: string;
  kind?: keyof typeof LOOKS;
  /** For a low button: both prices stand on one line. */
  flat?: boolean;
  /** Hands the method this. */
  data?: string;
}

const LOOKS = {
  primary: { price: { color: "#6A2E05" }, original: { color: "#8A4A12" } },
  secondary: {
    price: { color: "#FFFFFF", ...outlined("green") },
    original: { color: "#E4FFF0", ...outlined("green", 3) },
  },
} as const;

/** The middle of a button's face lies so much higher than that of its picture. */
const LIP = 5;

/** The button of an offer; `this.part(name, ChargeBtn).updateBtn(offer)` writes its prices. */
export function chargeButton(
  name: string,
  { kind = "primary", flat = false, ...options }: ChargeButtonOptions,
) {
  const [, , width, height] = options.box;
  const middle = width / 2;
  const { price, original } = LOOKS[kind];
  const top = flat ? height / 2 - LIP : 0.37 * height;
  const below = flat ? top + 2 : 0.7 * height;
  return button(name, `buttons/${kind}`, { ...options, with: [use(ChargeBtn, { isFlat: flat })] }, [
    kind === "primary" && gleam(width, height),
    label("price", "", { at: [middle, top], fontSize: flat ? 32 : 38, ...price }),
    sprite("line", "panels/plain", { box: [middle - 60, below - 1, 120, 2], color: original.color }),
    label("price_original", "", { at: [middle, below], fontSize: flat ? 22 : 20, ...original }),
  ]);
}

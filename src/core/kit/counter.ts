import { button, label, node, owned, type PictureName, type SizedPlace, sprite } from "../../engine";
import { TopBankSecondpop } from "../widgets/TopBankSecondpop";
import { edition } from "./Edition";

interface CounterOptions extends SizedPlace {
  /** What a tap calls; without it there is no plus beside the amount. */
  click?: string;
}

/** An amount of something with its icon, such as points or tickets, 66 high. The amount is the label "txt". */
export function counter(name: string, icon: PictureName, text: string, { click, ...place }: CounterOptions) {
  const width = place.box[2];
  const plus = click ? 48 : 16;
  const parts = [
    sprite("plate", "panels/counter", { box: [0, 7, width, 52] }),
    sprite("icon", icon, { box: [-10, 1, 64, 64] }),
    label("txt", text, {
      box: [60, 12, width - 64 - plus, 40],
      fontSize: 28,
      color: edition().palette.cream,
    }),
    !!click && sprite("plus", "hall/plus", { box: [width - 48, 11, 44, 44] }),
  ];
  return click ? button(name, undefined, { ...place, click }, parts) : node(name, place, parts);
}

/** The player's gold and diamonds, 540 wide. They keep themselves up to date, and lead to the store. */
export function bank(left: number, top: number, hold: SizedPlace["hold"]) {
  return owned(
    TopBankSecondpop,
    node("bank", { box: [left, top, 540, 66], hold }, [
      counter("btn_gold", "icons/coin", "", { box: [0, 0, 264, 66], click: "clickBtnGoldCoin" }),
      counter("btn_diamond", "icons/diamond", "", { box: [306, 0, 234, 66], click: "clickBtnDiamond" }),
    ]),
  );
}

/*
 * Lays out the small dialog that tells which currency is lacking and offers a button to go and
 * earn it; `ExchangeToGet` fills icon and text.
 */
import { dialog, primaryButton } from "../../core/kit";
import { label, screen, sprite } from "../../engine";
import { ExchangeToGet } from "./ExchangeToGet";

export default () =>
  screen(
    ExchangeToGet,
    dialog("exchange_toget", { size: [760, 456], title: "提示" }, [
      sprite("icon", undefined, { box: [326, 110, 108, 108], fit: "contain" }),
      label("txt", "", { box: [60, 238, 640, 60], fontSize: 33, color: "#465574" }),
      primaryButton("btn_get", "前往获取", {
        box: [230, 330, 300, 92],
        fontSize: 36,
        click: "clickBtnToGet",
      }),
    ]),
  );

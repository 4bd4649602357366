/*
 * Lays out the page where a code is typed in and confirmed. `ActivityContentExchangeCode` owns it
 * and finds the edit box by the name `editBoxCode`; the button names its handler,
 * `clickBtnConfirm`, so a rename has to be made in both places. The box takes up to 20 characters.
 */
import { type Edition, primaryButton } from "../../core/kit";
import { editBox, label, node, owned, sprite } from "../../engine";
import { ActivityContentExchangeCode } from "./ActivityContentExchangeCode";

export default ({ palette }: Edition) =>
  owned(
    ActivityContentExchangeCode,
    node("activity_content_exchange_code", { box: [0, 0, 1256, 584] }, [
      sprite("rays", "offers/rays", { box: [398, 2, 460, 460] }),
      sprite("pack", "goods/pack-3", { box: [508, 60, 240, 206], fit: "contain" }),
      label("hint", "输入兑换码，领取专属礼包", {
        box: [328, 278, 600, 48],
        fontSize: 31,
        color: palette.ink,
      }),
      editBox("editBoxCode", "请输入兑换码", {
        box: [328, 340, 600, 84],
        fontSize: 30,
        maxLength: 20,
        align: "center",
      }),
      primaryButton("btn_confirm", "确定", {
        box: [478, 458, 300, 92],
        fontSize: 38,
        guard: 1,
        click: "clickBtnConfirm",
      }),
    ]),
  );

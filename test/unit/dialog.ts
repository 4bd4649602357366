import { kl } from "../../src/core/kl";
import { clock, Label, press, RichText } from "../../src/engine";
import { until } from "./online";

/** A common dialog, once it stands still: what it says, and the buttons that it has. */
export async function dialog(name = "CommonDialog1") {
  const node = await until(() => kl.POPLAYER_MGR?.findPopNodeByName(name));
  clock.advance(0.5);
  const button = (side: string) => node.find(`body/btn_${side}`);
  const buttons = ["left", "right"].filter((side) => button(side)?.active);
  return {
    text: node.find("body/content")?.get(RichText)?.text,
    buttons: buttons.map((side) => button(side)?.find("txt")?.get(Label)?.text),
    tap: (side: "left" | "right") => press(button(side)!),
  };
}

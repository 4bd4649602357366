import { dim } from "../core/kit";
import { FittedPanel } from "../core/widgets/FittedPanel";
import { button, node, use } from "../engine";

/** A picture that the server sends, large over the hall. A tap calls `clickPicture`, the round button `clickBtnClose`. */
export const poster = (name: string) =>
  node(name, [
    dim(),
    node("body", { box: [332, 95, 960, 560], with: [use(FittedPanel)] }, [
      button("picture", undefined, { fill: true, click: "clickPicture" }),
      button("btn_close", "buttons/close", { box: [920, -33, 80, 80], click: "clickBtnClose" }),
    ]),
  ]);

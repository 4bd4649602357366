/*
 * Builds the node that RedDot drives; its show looks up icon1, icon2 and icon1/label, so these
 * names must match.
 */
import { label, node, owned, sprite } from "../../engine";
import { RedDot } from "./RedDot";

export default () =>
  owned(
    RedDot,
    node("reddot", { at: [0, 0] }, [
      sprite("icon1", "panels/badge", { box: [-20, -18, 40, 36] }, [
        label("label", "", { box: [4, 3, 32, 28], fontSize: 22, color: "#FFFFFF" }),
      ]),
      sprite("icon2", "icons/red-dot"),
    ]),
  );

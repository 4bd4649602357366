import { awardItem, dim, type Edition, primaryButton } from "../core/kit";
import { Layout, label, node, screen, sprite, template, use } from "../engine";
import { AwardResult } from "./AwardResult";

export default ({ palette }: Edition) =>
  screen(
    AwardResult,
    node("award_result", [
      dim(),
      node("body", { box: [0, 0, 1624, 750] }, [
        sprite("rays", "table/result-rays", { at: [812, 320] }),
        sprite("title", "panels/plaque", { box: [592, 84, 440, 92] }, [
          label("txt", "恭喜获得", { fontSize: 44, color: palette.cream, tracking: 8 }),
        ]),
        label("lb_tips", "", { at: [812, 212], fontSize: 28, color: palette.cream }),
        node("list", { box: [812, 250, 0, 236], with: [use(Layout, { spacingX: 20, resize: true })] }, [
          template("awardItem", () => awardItem("awardItem")),
        ]),
        primaryButton("btn_ok", "领取", { box: [662, 560, 300, 96], fontSize: 38, click: "clickBtnClose" }),
      ]),
    ]),
  );

/*
 * Lays out the notice of a new VIP grade: a dimmed screen, turning rays, the badge, a sheet of
 * news and two buttons. The badge has no picture and the news no lines until VipInfoGradeUp fills
 * them in, which it does by node path.
 */
import { dim, type Edition, primaryButton } from "../../core/kit";
import { FittedPanel } from "../../core/widgets/FittedPanel";
import { button, Layout, label, node, screen, sprite, template, use } from "../../engine";
import { VipInfoGradeUp } from "./VipInfoGradeUp";

/**
 * Node names, the template's name and the click strings have to match what VipInfoGradeUp looks up
 * and defines, so rename them on both sides.
 */
export default ({ palette }: Edition) =>
  screen(
    VipInfoGradeUp,
    node("vipinfo_gradeup", [
      dim(194),
      node("body", { box: [312, 0, 1000, 750], with: [use(FittedPanel)] }, [
        sprite("rays", "table/result-rays", { box: [0, -170, 1000, 1000] }),
        sprite("confetti", "vip/confetti", { at: [500, 160] }),
        sprite("title", "grade/title", { at: [500, 106] }),
        sprite("badge", undefined, { box: [350, 186, 300, 240], fit: "contain" }),
        sprite("news", "panels/sheet", { box: [180, 446, 640, 152] }, [
          node("lines", { box: [20, 14, 600, 120], with: [use(Layout, { type: "column", resize: true })] }, [
            template("line", () =>
              label("line", "", { box: [0, 0, 600, 38], fontSize: 27, color: palette.ink }),
            ),
          ]),
        ]),
        primaryButton("btn_select", "前往查看", {
          box: [350, 616, 300, 92],
          fontSize: 36,
          click: "clickBtnSelect",
        }),
        button("btn_close", "buttons/close", { box: [780, 414, 72, 72], click: "clickBtnClose" }),
      ]),
    ]),
  );

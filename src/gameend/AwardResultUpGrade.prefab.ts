/*
 * Lays out the dialog for a new grade: rays, two wings, the turning grade, the title, the list of
 * items and one button. The names are the paths that AwardResultUpGrade looks up.
 */
import { gradeTurn } from "../common/effects/AniUpGrade.prefab";
import { awardItem, dim, primaryButton } from "../core/kit";
import { FittedPanel } from "../core/widgets/FittedPanel";
import { Layout, type Node, node, screen, sprite, template, use } from "../engine";
import { AwardResultUpGrade } from "./AwardResultUpGrade";

/**
 * Mirrors the wing, so that one picture serves both sides.
 */
const turnOver = (wing: Node) => {
  wing.scaleX = -1;
};

/**
 * The wings start small and transparent, and the list and btnNode start inactive. The component
 * brings them in by its timers, so the button can't be pressed early.
 */
export default () =>
  screen(
    AwardResultUpGrade,
    node("award_result_levelup", [
      dim(),
      node("body", [
        sprite("rays", "table/result-rays", { at: [812, 274], scale: 2.4 }),
        node("wings", { box: [550, 172, 524, 179], scale: 0.4, opacity: 0 }, [
          sprite("left", "grade/wing", { box: [0, 0, 200, 179], with: [turnOver] }),
          sprite("right", "grade/wing", { box: [324, 0, 200, 179] }),
        ]),
        gradeTurn("ani_level_up", { box: [672, 134, 280, 280] }),
        sprite("title", "grade/title", { box: [512, 6, 600, 169] }),
        node(
          "list",
          {
            box: [812, 392, 0, 236],
            active: false,
            with: [use(Layout, { spacingX: 16, resize: true }), use(FittedPanel)],
          },
          [template("awardItem", () => awardItem("awardItem"))],
        ),
        node("btnNode", { box: [672, 642, 280, 92], active: false }, [
          primaryButton("btn_ok", "领取", { box: [0, 0, 280, 92], fontSize: 36, click: "clickBtnClose" }),
        ]),
      ]),
    ]),
  );

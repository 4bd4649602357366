/*
 * Lays out the end of a friends' room: the outcome, a column for each player, a line of progress
 * and the two buttons. InviteResult fills it in and hides the button to continue when there can be
 * no other round.
 */
import { resultColumns } from "../common/players/ResultColumn.prefab";
import { type Edition, primaryButton, quietButton } from "../core/kit";
import { Layout, label, node, screen, sprite, use } from "../engine";
import { InviteResult } from "./InviteResult";

const VALUES = [
  ["points", "积分："],
  ["progress", "进度："],
  ["firsts", "头游次数："],
  ["wins", "胜局次数："],
] as const;

/**
 * Rays, title, progress and buttons share the middle at x 812: the title as 512 + 600 / 2, the
 * progress as 212 + 1200 / 2. The row of buttons starts without a width and gets its size from the
 * layout.
 */
export default ({ palette }: Edition) =>
  screen(
    InviteResult,
    node("invite_result", [
      sprite("black_bg", "table/result-back-win", { fill: true, fit: "cover" }),
      node("body", [
        sprite("rays", "table/result-rays", { at: [812, 100], scale: 2 }),
        sprite("title", "table/result-win", { box: [512, -10, 600, 213] }),
        resultColumns("players", VALUES),
        label("lb_progress", "", { box: [212, 594, 1200, 42], fontSize: 27, color: palette.cream }),
        node("buttons", { box: [812, 644, 0, 92], with: [use(Layout, { spacingX: 44, resize: true })] }, [
          quietButton("btn_leave", "退出", { box: [0, 0, 260, 92], fontSize: 36, click: "onClickBtnLeave" }),
          primaryButton("btn_continue", "继续", {
            box: [0, 0, 260, 92],
            fontSize: 38,
            click: "onClickBtnContinueGame",
          }),
        ]),
      ]),
    ]),
  );

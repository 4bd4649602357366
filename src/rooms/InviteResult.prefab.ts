import { playerHead } from "../common/players/PlayerHead.prefab";
import { type Edition, primaryButton, quietButton, scrollLabel } from "../core/kit";
import { Layout, label, node, owned, screen, sprite, use } from "../engine";
import { InviteResult } from "./InviteResult";
import { InviteResultPlayer } from "./InviteResultPlayer";

/** Partners stand side by side; the number is the position at the table. */
const COLUMNS = [
  [0, 52],
  [2, 380],
  [1, 928],
  [3, 1256],
] as const;

const VALUES = [
  ["points", "积分："],
  ["progress", "进度："],
  ["firsts", "头游次数："],
  ["wins", "胜局次数："],
] as const;

export default ({ palette }: Edition) =>
  screen(
    InviteResult,
    node("invite_result", [
      sprite("black_bg", "table/result-back-win", { fill: true, fit: "cover" }),
      node("body", [
        sprite("rays", "table/result-rays", { at: [812, 100] }),
        sprite("title", "table/result-win", { box: [512, -10, 600, 213] }),
        node("players", { box: [0, 196, 1624, 392] }, [
          ...COLUMNS.map(([position, left]) => column(`player${position}`, left)),
          sprite("vs", "match/vs", { box: [722, 130, 180, 123] }),
        ]),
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

function column(name: string, left: number) {
  return owned(
    InviteResultPlayer,
    sprite(name, "match/side-win", { box: [left, 0, 316, 392], active: false }, [
      scrollLabel("name", { at: [158, 30] }),
      playerHead("head", { box: [103, 72, 110, 110] }),
      ...VALUES.map(([value, title], index) =>
        node(value, { box: [40, 192 + 43 * index, 236, 40] }, [
          label("title", title, { box: [0, 0, 126, 40], fontSize: 25, align: "left" }),
          label("value", "", { box: [126, 0, 110, 40], fontSize: 28, align: "right" }),
        ]),
      ),
    ]),
  );
}

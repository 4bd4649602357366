/*
 * Lays out the panel that WatchResult fills: a title, two team panels of two player rows each, a
 * tip to wait for the players, and a button back. The texts that depend on the deal start empty,
 * and the flags, rows and tip start hidden, until WatchResult and WatchResultPlayer have something
 * to tell. Both reach the nodes by name, and the pairs player1 with player3 and player2 with
 * player4 must agree with the ROWS of WatchResult.
 */
import { playerHead } from "../../common/players/PlayerHead.prefab";
import { rankIcon } from "../../common/players/RankIcon.prefab";
import { dim, type Edition, type Palette, scrollLabel } from "../../core/kit";
import { FittedPanel } from "../../core/widgets/FittedPanel";
import { button, label, node, owned, type PictureName, screen, sprite, use } from "../../engine";
import { WatchResult } from "./WatchResult";
import { WatchResultPlayer } from "./WatchResultPlayer";

/** How a deal of others has ended, and at last their room. */
export default ({ palette }: Edition) =>
  screen(
    WatchResult,
    node("watch_result", [
      node("black_bg", [dim(210)]),
      node("body", [
        sprite("img_title", "panels/plaque", { box: [552, 34, 520, 92] }, [
          label("txt", "", { box: [30, 12, 460, 64], fontSize: 44, color: palette.cream, tracking: 10 }),
        ]),
        node("teams", { box: [120, 190, 1384, 336], with: [use(FittedPanel, { margin: 16 })] }, [
          team("nd_13", "panels/group-own", 0, ["player1", "player3"], palette),
          team("nd_24", "panels/group-other", 728, ["player2", "player4"], palette),
        ]),
        sprite("tip", "panels/counter", { box: [572, 582, 480, 60], active: false }, [
          label("txt", "请等待玩家就绪", { box: [24, 8, 432, 42], fontSize: 30, color: palette.cream }),
        ]),
        button("btn_back", "buttons/back", {
          box: [44, 14, 88, 72],
          hold: "top left",
          click: "onClickBtnBack",
        }),
      ]),
    ]),
  );

/**
 * The second panel starts at left 728 and is 656 wide, so it ends at 1384, the width of the teams
 * node.
 */
function team(
  name: string,
  panel: PictureName,
  left: number,
  [first, second]: readonly [string, string],
  palette: Palette,
) {
  // The flag hangs 32 above the upper edge. The rows are 112 high, so the first ends at 186 and
  // the second, from 196, at 308 of 336.
  return sprite(name, panel, { box: [left, 0, 656, 336] }, [
    label("lb_level", "", { box: [228, 8, 200, 46], fontSize: 32, color: palette.cream, tracking: 3 }),
    label("lb_uplevel", "", { box: [400, 10, 130, 42], fontSize: 26, color: "#FFE58B", active: false }),
    sprite("flag_win", "replay/flag-win", { box: [556, -32, 100, 100], fit: "contain", active: false }),
    row(first, 74, palette),
    row(second, 196, palette),
  ]);
}

/** What is told of the room, in two columns. */
const VALUES = [
  ["points", "积分:"],
  ["progress", "进度:"],
  ["wins", "胜局次数:"],
  ["firsts", "头游次数:"],
] as const;

function row(name: string, top: number, { alert, faint, ink }: Palette) {
  // The lowest bit of i picks the column and the rest the line. For i = 3 that is x = 268 + 176 =
  // 444 and y = 20 + 38 = 58, and its width of 156 ends at 600, inside the row's 616. Only the
  // first value, the points, has the alert colour.
  const value = (id: string, title: string, i: number) =>
    node(id, { box: [268 + (i % 2) * 176, 20 + (i >> 1) * 38, i % 2 ? 156 : 160, 34] }, [
      label("title", title, { box: [0, 0, 100, 34], fontSize: 22, color: faint, align: "left" }),
      label("value", "", {
        box: [98, 0, i % 2 ? 58 : 62, 34],
        fontSize: 25,
        color: i ? ink : alert,
        align: "right",
      }),
    ]);
  // The values of result_node lie over the same stretch as the nickname plate, which spans 266 to
  // 480, so result_node starts hidden.
  return owned(
    WatchResultPlayer,
    sprite(name, "panels/row", { box: [20, top, 616, 112], active: false }, [
      rankIcon("icon_rank", { box: [20, 25, 124, 60] }),
      playerHead("head_icon", { box: [166, 12, 86, 86] }),
      sprite("plate", "hall/label", { box: [266, 34, 214, 40] }, [
        scrollLabel("lb_nickname", { at: [107, 20] }),
      ]),
      node(
        "result_node",
        { box: [0, 0, 616, 112], active: false },
        VALUES.map(([id, title], i) => value(id, title, i)),
      ),
    ]),
  );
}

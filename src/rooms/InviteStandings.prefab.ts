/*
 * Builds the dialog with the standings: a plate for each of four players in the header and a paged
 * list of deals below. The plates and the cells of a row share COLUMNS and STEP, so that a
 * player's results stand under his plate. RoomStandings and InviteStandingsItem fill the nodes by
 * name, and the list makes its rows with game().
 */
import { pagedList } from "../common/lists/PagedList.prefab";
import { playerHead } from "../common/players/PlayerHead.prefab";
import { rankIcon } from "../common/players/RankIcon.prefab";
import { dialog, edition, type Palette, scrollLabel } from "../core/kit";
import { type Children, label, node, owned, screen, sprite } from "../engine";
import { InviteStandings } from "./InviteStandings";
import { InviteStandingsItem } from "./InviteStandingsItem";

/**
 * The first two columns get red plates and the others blue ones. That fits RoomStandings, which
 * puts the own side into columns 0 and 1.
 */
const COLUMNS = [0, 1, 2, 3];
/**
 * Plates and cells both move by this much. Column 1 has its plate at 178 + 252 = 430 and its cell
 * at 40 + 140 + 252 = 432, counting the list's own left edge.
 */
const STEP = 252;

export default () => screen(InviteStandings, standings("invite_standings"));

/** For `RoomStandings`, with room for more in the header. */
export function standings(name: string, inHeader: Children = []) {
  const { palette } = edition();
  return dialog(name, { size: [1200, 672], title: "战绩", close: "onClickCloseBtn" }, [
    ...inHeader,
    ...COLUMNS.map((index) =>
      sprite(
        `player${index}`,
        index < 2 ? "rooms/plate-red" : "rooms/plate-blue",
        { box: [178 + STEP * index, 104, 240, 92] },
        [
          playerHead("head", { box: [10, 6, 76, 76] }),
          sprite("ground", "hall/label", { box: [92, 8, 142, 36] }),
          scrollLabel("name", { at: [100, 26] }),
          label("lb_score", "", { box: [100, 46, 130, 40], fontSize: 30, align: "left" }),
        ],
      ),
    ),
    sprite("inset", "panels/inset", { box: [28, 212, 1144, 432] }),
    pagedList("games", { box: [40, 218, 1120, 420], spacing: 6, empty: "还没有打完一局" }, () =>
      game(palette),
    ),
  ]);
}

function game({ faint }: Palette) {
  return owned(
    InviteStandingsItem,
    sprite("game", "panels/row", { box: [0, 0, 1120, 96] }, [
      label("lb_number", "", { box: [8, 12, 112, 38], fontSize: 26 }),
      label("lb_progress", "", { box: [8, 48, 112, 34], fontSize: 22, color: faint }),
      ...COLUMNS.map((index) =>
        node(`player${index}`, { box: [140 + STEP * index, 0, 240, 90] }, [
          rankIcon("rank", { box: [10, 16, 124, 60], scale: 0.94 }),
          label("lb_score", "", { box: [140, 22, 96, 44], fontSize: 30, align: "left" }),
        ]),
      ),
    ]),
  );
}

/*
 * Lays out the dialog in which one table's deals are listed, with tabs for the tables, a plate for
 * each team and a row for each deal. BuddyRoomReviewDuplicate fills it by node path, such as
 * body/red/player0/name, so a node renamed here is no longer found there. Each row belongs to a
 * DuplicateDeal, which writes the scores and answers the row's buttons.
 */
import { pagedList } from "../../common/lists/PagedList.prefab";
import { seatDirection } from "../../common/players/SeatDirection.prefab";
import { shareDealButton } from "../../common/shareDeal";
import {
  dialog,
  type Edition,
  infoButton,
  outlined,
  type Palette,
  secondaryButton,
  tabs,
} from "../../core/kit";
import { label, owned, screen, sprite } from "../../engine";
import { BuddyRoomReviewDuplicate } from "./BuddyRoomReviewDuplicate";
import { DuplicateDeal } from "./DuplicateDeal";
import { plateName } from "./plateName";
import { TEAMS, type Team } from "./teams";

export default ({ palette }: Edition) =>
  screen(
    BuddyRoomReviewDuplicate,
    dialog("buddyroom_review_duplicate", { size: [1200, 672], title: "当前战绩", close: "clickBtnClose" }, [
      tabs("tables", { box: [28, 104, 168, 184], spacing: 4 }),
      ...TEAMS.map((name, index) => team(name, 220 + index * 480)),
      sprite("inset", "panels/inset", { box: [28, 290, 1144, 362] }),
      pagedList("deals", { box: [40, 298, 1120, 346], spacing: 4, empty: "还没有打完一局" }, () =>
        deal(palette),
      ),
    ]),
  );

/**
 * A plate is 464 wide and the caller sets them 480 apart, so the first ends at 684 and the next
 * begins at 700. The two players stand at 24 and 236; a third, at 448, would run over the edge.
 */
function team(name: Team, left: number) {
  return sprite(name, `rooms/plate-${name}`, { box: [left, 110, 464, 162] }, [
    label("name", "", {
      box: [40, 12, 250, 50],
      fontSize: 32,
      color: "#FFFFFF",
      align: "left",
      ...outlined(name),
    }),
    label("total", "", {
      box: [300, 8, 124, 58],
      fontSize: 44,
      color: "#FFE58B",
      align: "right",
      ...outlined(name),
    }),
    ...[0, 1].map((index) =>
      sprite(`player${index}`, "hall/label", { box: [24 + index * 212, 80, 202, 56] }, [
        seatDirection("direction", { box: [10, 10, 36, 36] }),
        plateName("name", [124, 28]),
      ]),
    ),
  ]);
}

/**
 * Two of the buttons take size, font and guard from way, and the box written after the spread
 * replaces the one in it. With way spread last both would lie at 0, over the deal's number.
 */
function deal({ alert, sky }: Palette) {
  const way = { box: [0, 0, 190, 74], fontSize: 29, guard: 1 } as const;
  return owned(
    DuplicateDeal,
    sprite("deal", "panels/row", { box: [0, 0, 1120, 78] }, [
      label("play_num", "", { box: [20, 14, 140, 46], fontSize: 28 }),
      label("score_red", "", { box: [200, 14, 200, 46], fontSize: 28, color: alert }),
      label("score_blue", "", { box: [420, 14, 200, 46], fontSize: 28, color: sky.shade }),
      ...shareDealButton(620, 1, "onClickShare"),
      secondaryButton("btn_replay", "回放", { ...way, box: [708, 1, 190, 74], click: "onClickReplay" }),
      infoButton("btn_review", "复盘", { ...way, box: [912, 1, 190, 74], click: "onClickReview" }),
    ]),
  );
}

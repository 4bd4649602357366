/*
 * Lays out the dialog with a match's ranking: captions on top, the paged list, and the player's
 * own row at the foot. That row and the text for having no rank share the foot and both start
 * hidden; IMUserTop shows one of them once a ranking has come. One builder makes the list's rows
 * and the own one, so their columns agree.
 */
import { pagedList } from "../../common/lists/PagedList.prefab";
import { dialog, edition } from "../../core/kit";
import { label, owned, screen, sprite } from "../../engine";
import { matchPlayer } from "../MatchPlayer.prefab";
import { IMUserTop } from "./IMUserTop";
import { IMUserTopItem } from "./IMUserTopItem";
import { award, FIGURES, figures, place } from "./rowParts.prefab";

export default () => {
  const { faint } = edition().palette;
  const letters = { fontSize: 24, color: faint };
  // x is the middle within the dialog. Rows start at 36, so a place around 58 in its row comes
  // under the caption at 94.
  const caption = (name: string, text: string, x: number) =>
    label(name, text, { box: [x - 60, 106, 120, 38], ...letters });
  return screen(
    IMUserTop,
    dialog("im_usertop", { size: [1160, 672], title: "比赛排名" }, [
      sprite("inset", "panels/inset", { box: [24, 100, 1112, 450] }),
      caption("lb_rank", "排名", 94),
      caption("lb_user", "用户", 324),
      figures([514, 106, 480, 38], letters, FIGURES),
      caption("lb_award", "奖励", 1056),
      pagedList("list", { box: [36, 148, 1088, 394], spacing: 5, empty: "暂无排名" }, () => row(false)),
      row(true),
      label("lb_noRank", "暂无排名", { box: [36, 578, 1088, 50], fontSize: 28, color: faint, active: false }),
    ]),
  );
};

/** The player's own lies below the list. */
function row(isMine: boolean) {
  const letters = { color: isMine ? "#FFFFFF" : edition().palette.ink };
  const user = (name: string, left: number) =>
    matchPlayer(name, { box: [left, 6, 184, 58], head: 58, plate: [62, 10, 118, 38], room: 5 });
  // A row holds seats for both cases: user1 and user2 for a team, user3 midway between them for a
  // single player.
  const parts = [
    place([58, 35], letters),
    user("user1", 104),
    user("user2", 292),
    user("user3", 198),
    figures([478, 13, 480, 44], letters),
    award([970, 7, 100, 56], letters),
  ];
  return owned(
    IMUserTopItem,
    isMine
      ? sprite("myRankItem", "match/row-mine", { box: [36, 564, 1088, 78], active: false }, parts)
      : sprite("row", "panels/row", { box: [0, 0, 1088, 70] }, parts),
  );
}

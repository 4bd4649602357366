/*
 * Lays out the page of the player's past matches: captions, the text of an empty list and a row
 * for each match.
 */
import { edition } from "../../core/kit";
import { screen } from "../../engine";
import { IMStandings } from "./IMStandings";
import { IMStandingsItem } from "./IMStandingsItem";
import { award, figures, place, rowWidth } from "./rowParts.prefab";
import { standingsPage, standingsRow } from "./standingsPage.prefab";

/**
 * Middles over rows 1488 wide. The row scales its own positions by the same share, so 416 + 640 /
 * 8 = 496 puts the first figure under its caption.
 */
const CAPTIONS = [
  ["赛事", 196],
  ["场分/积分", 496],
  ["级差分", 656],
  ["升级数", 816],
  ["对手级差分", 976],
  ["排名", 1156],
  ["奖励", 1346],
] as const;

export default () => {
  const letters = { color: edition().palette.ink };
  const { share } = rowWidth();
  return screen(
    IMStandings,
    standingsPage("im_standings", "比赛记录", CAPTIONS, "暂无比赛记录 赶快去参加比赛吧~", () =>
      standingsRow(IMStandingsItem, [
        figures([416 * share, 24, 640 * share, 46], letters),
        place([1156 * share, 46], letters),
        award([1346 * share - 60, 10, 120, 72], letters),
      ]),
    ),
  );
};

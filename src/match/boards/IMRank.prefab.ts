/*
 * Lays out the ranking page: tabs for boards and periods, a sheet with captions over a paged list,
 * and the player's own row beneath. Both kinds of row come from row(), so their columns agree.
 * Positions along a row are multiplied by share from rowWidth, and a square screen arranges the
 * periods and their end differently.
 */
import { pagedList } from "../../common/lists/PagedList.prefab";
import { edition, outlined, tabRow } from "../../core/kit";
import { isSquare } from "../../core/utils/screen";
import { button, label, owned, screen, sprite } from "../../engine";
import { matchPage } from "../lists/matchPage.prefab";
import { matchPlayer } from "../MatchPlayer.prefab";
import { IMRank } from "./IMRank";
import { IMRankScoreItem } from "./IMRankScoreItem";
import { award, FIGURES, figures, place, rowWidth } from "./rowParts.prefab";

export default () => {
  const { cream, faint, money } = edition().palette;
  const { width, share } = rowWidth();
  // The right edge of the sheet, which starts at 44 and is width + 48 wide.
  const end = width + 92;
  // Beside the periods stands the end of the chosen one: they stop at end - 376 and it starts at
  // end - 364, which leaves a gap of 12.
  const periodsWidth = isSquare() ? width + 48 : end - 420;
  // Where the periods leave no room beside them, the end of the chosen one stands below the list.
  const foot = isSquare() ? 62 : 0;
  // On a square screen the sheet ends at 90 + 378 = 468, so this plate fits from 482 to 534, above
  // the player's row at 544.
  const until = isSquare()
    ? ({ box: [44, 482, 364, 52], hold: "bottom" } as const)
    : ({ box: [end - 364, 18, 364, 52], hold: "top" } as const);
  // Takes x as it is measured in a row; the 24 is the list's own offset in the sheet, and 80 is
  // half the caption's width. The figures start at 536 in columns of 160, hence 616 for the middle
  // of the first.
  const caption = (text: string, x: number) =>
    label("caption", text, {
      box: [24 + x * share - 80, 8, 160, 36],
      hold: "top",
      fontSize: 25,
      color: faint,
    });
  // IMRank looks its parts up by these names, under body for the first list and topBar for the
  // second, and the rule button names its handler as a string. Rename them in both places.
  return screen(
    IMRank,
    matchPage(
      "im_rank",
      "排行榜",
      [
        tabRow("periods", { box: [44, 8, periodsWidth, 72], hold: "top", fontSize: 26 }),
        sprite("until", "panels/counter", until, [
          label("lb_endtime", "", { box: [16, 5, 332, 40], fontSize: 21, color: cream }),
        ]),
        label("lb_starttime_custom", "", {
          box: [44, 18, 600, 52],
          hold: "top",
          align: "left",
          fontSize: 30,
          color: cream,
        }),
        sprite("sheet", "panels/sheet", { box: [44, 90, width + 48, 440 - foot], hold: "stretch" }, [
          caption("排名", 86),
          caption("用户", 326),
          ...FIGURES.map((text, index) => caption(text, 616 + 160 * index)),
          caption("奖励", 1346),
          pagedList(
            "list",
            { box: [24, 46, width, 380 - foot], hold: "stretch", spacing: 5, empty: "暂无排名" },
            () => row(false),
          ),
        ]),
        row(true),
        sprite(
          "nd_no_rank",
          "hall/label",
          { box: [end - 390, 522, 366, 36], hold: "bottom", active: false },
          [
            label("txt", "当前未进前100名之内，加油喔~", {
              box: [12, 1, 342, 32],
              fontSize: 22,
              color: money,
            }),
          ],
        ),
      ],
      [
        tabRow("boards", { box: [338, 12, 420, 72], hold: "left", fontSize: 30, look: "chip" }),
        button(
          "btn_rule",
          "buttons/round-light",
          {
            box: [1502, 8, 78, 78],
            hold: "right",
            click: "onClickBtnRankRule",
          },
          [sprite("icon", "icons/glyph-help", { box: [17, 16, 44, 44], color: faint })],
        ),
      ],
    ),
  );
};

/** The player's own stands apart, over the whole width. */
function row(isMine: boolean) {
  const { alert, ink, money } = edition().palette;
  const letters = { color: isMine ? "#FFFFFF" : ink };
  // The player's row starts at the sheet's edge, while the others start 24 further in with the
  // list. Adding 24 here keeps the columns in line.
  const left = isMine ? 24 : 0;
  const middle = isMine ? 37 : 32;
  const { width, share } = rowWidth();
  const parts = [
    place([left + 86 * share, middle], letters),
    matchPlayer("user", {
      box: [left + 210 * share, middle - 29, 260, 58],
      head: 58,
      plate: [66, 9, 170, 40],
      fontSize: 24,
      room: 6,
    }),
    figures([left + 536 * share, middle - 22, 640 * share, 44], letters),
    award(
      [left + 1240 * share, middle - 26, 240 * share, 52],
      isMine ? { color: money, ...outlined("red") } : { color: alert },
      true,
    ),
  ];
  // The player's row starts hidden and is switched on by IMRank once a first page has come.
  return owned(
    IMRankScoreItem,
    isMine
      ? sprite(
          "rank_item",
          "match/row-mine",
          { box: [44, 544, width + 48, 78], hold: "bottom", active: false },
          parts,
        )
      : sprite("row", "panels/row", { box: [0, 0, width, 66] }, parts),
  );
}

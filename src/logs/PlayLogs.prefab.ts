/*
 * Lays out the play logs dialog: tabs, the paged list and a line of text at the bottom. The text
 * and title start empty, as PlayLogs writes them when it opens. On squarer screens the tabs lie
 * over the list, on others beside it.
 */
import { pagedList } from "../common/lists/PagedList.prefab";
import { dialog, type Edition, tabRow, tabs } from "../core/kit";
import { isSquare } from "../core/utils/screen";
import { label, screen, sprite } from "../engine";
import { PlayLogs, sizeFor } from "./PlayLogs";
import { logRow, ROW_WIDTH } from "./rows.prefab";

const MARGIN = 28;

export default ({ palette }: Edition) => {
  // Built at the size with tabs; PlayLogs.updateUI sets the body's size again once it knows
  // whether they show.
  const size = sizeFor(true);
  const [width, height] = size;
  const top = isSquare() ? 178 : 106;
  // The list keeps to the right margin. Beside tabs its left is 1320 - 28 - 1088 = 204 and its
  // height 690 - 106 - 52 = 532; under them they are 28 and 728 - 178 - 52 = 498.
  const list = [width - MARGIN - ROW_WIDTH, top, ROW_WIDTH, height - top - 52] as const;
  return screen(
    PlayLogs,
    dialog("play_logs", { size, title: "", close: "onClickCloseBtn" }, [
      ...(isSquare() ? tabsOver() : tabsBeside()),
      pagedList(
        "list",
        { box: list, spacing: 8, padding: 0, empty: "暂无对局记录", hold: "bottom right" },
        logRow,
      ),
      label("lb_txt", "", {
        box: [60, height - 48, width - 120, 34],
        hold: "bottom",
        fontSize: 22,
        color: palette.faint,
      }),
    ]),
  );
};

const tabsOver = () => [tabRow("sv_playtype", { box: [MARGIN, 99, ROW_WIDTH, 72], fontSize: 32 })];

/**
 * The tabs end at 28 + 156 = 184, 20 short of the list. The mascot starts hidden, and
 * PlayLogs.update shows it while there are tabs and entries.
 */
const tabsBeside = () => [
  tabs("sv_playtype", { box: [MARGIN, 110, 156, 194], spacing: 8, hold: "left" }),
  sprite("mascot", "hall/mascot", {
    box: [MARGIN - 6, 420, 166, 220],
    fit: "contain",
    hold: "left",
    active: false,
  }),
];

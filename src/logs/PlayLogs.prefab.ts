import { pagedList } from "../common/lists/PagedList.prefab";
import { dialog, type Edition, tabs } from "../core/kit";
import { label, screen, sprite } from "../engine";
import { DIALOG_WIDTH, PlayLogs } from "./PlayLogs";
import { logRow, ROW_WIDTH } from "./rows.prefab";

const SIZE = [DIALOG_WIDTH, 690] as const;
const MARGIN = 28;
const LIST = [SIZE[0] - MARGIN - ROW_WIDTH, 106, ROW_WIDTH, 532] as const;

export default ({ palette }: Edition) =>
  screen(
    PlayLogs,
    dialog("play_logs", { size: SIZE, title: "", close: "onClickCloseBtn" }, [
      tabs("sv_playtype", { box: [MARGIN, 110, 156, 194], spacing: 8, hold: "left" }),
      sprite("mascot", "hall/mascot", {
        box: [MARGIN - 6, 420, 166, 220],
        fit: "contain",
        hold: "left",
        active: false,
      }),
      pagedList("list", { box: LIST, spacing: 8, padding: 0, empty: "暂无对局记录", hold: "right" }, logRow),
      label("lb_txt", "", { box: [60, 642, SIZE[0] - 120, 34], fontSize: 22, color: palette.faint }),
    ]),
  );

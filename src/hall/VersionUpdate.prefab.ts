/*
 * Lays out the update notice: a version line, a scrolling text and one button that calls `close`.
 * Version and text start empty because `VersionUpdate` fills them by path, and the text's height
 * of 0 is only a start.
 */
import { dialog, type Edition, primaryButton } from "../core/kit";
import { label, richText, screen, scrollView } from "../engine";
import { VersionUpdate } from "./VersionUpdate";

export default ({ palette }: Edition) =>
  screen(
    VersionUpdate,
    dialog("version_update", { size: [860, 664], title: "更新公告" }, [
      label("version", "", { box: [56, 104, 748, 44], fontSize: 28, color: palette.faint }),
      scrollView("scroll", { box: [56, 158, 748, 370] }, [
        richText("text", "", {
          box: [14, 0, 720, 0],
          fontSize: 28,
          color: palette.ink,
          align: "left",
          lineHeight: 44,
        }),
      ]),
      primaryButton("btn_ok", "我知道了", { box: [294, 540, 272, 88], fontSize: 36, click: "close" }),
    ]),
  );

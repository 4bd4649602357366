/*
 * Lays out the notice board: a list of titles, and a sheet for the chosen one. Notice fills the
 * sheet's empty title, time and article by their names.
 */
import type { Edition } from "../core/kit";
import { label, screen } from "../engine";
import { article, rule, SHEET_MARGIN } from "./article";
import { Notice } from "./Notice";
import { noticeMenuItem } from "./NoticeMenuItem.prefab";
import { readingPage } from "./readingPage";

export default (edition: Edition) =>
  screen(
    Notice,
    readingPage("notice", {
      title: "公告",
      empty: "暂无公告",
      list: { width: 400, top: 134, height: 590, spacing: 14 },
      row: noticeMenuItem,
      sheet: (width) => notice(edition, width),
    }),
  );

/**
 * The title ends at 76, the time runs from 78 to 110, the rule lies at 120 and the article starts
 * at 138, so a taller title needs all below it moved.
 */
function notice({ palette: { ink, faint } }: Edition, width: number) {
  const room = width - 2 * SHEET_MARGIN;
  return [
    label("title", "", { box: [SHEET_MARGIN, 26, room, 50], hold: "stretch", fontSize: 36, color: ink }),
    label("time", "", {
      box: [SHEET_MARGIN, 78, room, 32],
      hold: "stretch",
      fontSize: 22,
      color: faint,
      bold: false,
    }),
    rule(120, width),
    article("notice_content", [SHEET_MARGIN, 138, room, 438], 28),
  ];
}

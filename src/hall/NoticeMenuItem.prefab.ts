/*
 * Builds one row of the notice board as a button whose tap goes to clickItem; the picture of the
 * chosen state fills it, and the title keeps 28 free on either side.
 */
import { button, label, owned, sprite } from "../engine";
import { NoticeMenuItem } from "./NoticeMenuItem";

export const noticeMenuItem = (width: number) =>
  owned(
    NoticeMenuItem,
    button("notice_item", "buttons/tab-off", { box: [0, 0, width, 90], click: "clickItem" }, [
      sprite("checked", "buttons/tab-on", { fill: true }),
      label("title", "", { box: [28, 8, width - 56, 72], align: "left", fontSize: 28 }),
      sprite("flag_new", "panels/badge", { box: [width - 52, -8, 52, 36] }, [
        label("txt", "新", { box: [4, 1, 44, 32], fontSize: 21, color: "#FFFFFF" }),
      ]),
    ]),
  );

/*
 * Lays out the phrase window: a backdrop that closes it, and above that a sheet with a scrolling
 * list. The list holds a template, from which GameChat makes a row for each phrase. The click
 * names must match methods of the components, such as clickChecked in GameChatItem.
 */
import type { Edition } from "../../core/kit";
import { button, label, node, owned, screen, scrollView, sprite, template } from "../../engine";
import { GameChat } from "./GameChat";
import { GameChatItem } from "./GameChatItem";

/**
 * The list is as wide as a row, which leaves 22 on either side of the 440 wide sheet.
 */
const ROW = { width: 396, height: 68 };
const ROOM = 444;

export default ({ palette: { ink, paper } }: Edition) => {
  const item = () =>
    owned(
      GameChatItem,
      button("item", undefined, { box: [0, 0, ROW.width, ROW.height], click: "clickChecked" }, [
        label("lbTxt", "", { box: [10, 11, 376, 46], align: "left", fontSize: 26, color: ink }),
        sprite("line", "panels/plain", { box: [6, 66, 384, 2], color: paper.shade }),
      ]),
    );
  return screen(
    GameChat,
    node("game_chat", [
      button("backdrop", undefined, { fill: true, click: "close" }),
      sprite("body", "panels/sheet", { box: [1140, 108, 440, 474], hold: "top right" }, [
        scrollView("ScrollView", { box: [22, 12, ROW.width, ROOM] }, [template("item", item)]),
      ]),
    ]),
  );
};

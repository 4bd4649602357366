/*
 * Shows one notice as a row and reports a tap to whoever has set choose.
 */
import { edition } from "../core/kit";
import { Component, Label } from "../engine";
import type { NoticeMsgInfo } from "../wire/messages";

/** A notice in the list of the board. */
export class NoticeMenuItem extends Component {
  choose: (notice: NoticeMsgInfo) => void = () => {};
  private data: NoticeMsgInfo | undefined;

  updateItem(notice: NoticeMsgInfo, isRead: boolean) {
    this.data = notice;
    this.part("title", Label).text = notice.subject;
    this.at("flag_new").active = !isRead;
  }

  toggleSelected(isSelected: boolean) {
    this.at("checked").active = isSelected;
    const { cream, ink } = edition().palette;
    this.part("title", Label).color = isSelected ? cream : ink;
    // This only hides the mark; unselecting doesn't bring it back, updateItem does.
    if (isSelected) this.at("flag_new").active = false;
  }

  clickItem() {
    // A tap on the row already chosen, or before updateItem, does nothing.
    if (this.data && !this.at("checked").active) this.choose(this.data);
  }
}

/*
 * Fills one row of the table list and reports when its table is to be watched. The row keeps the
 * table it was last given, so after a refill it reports the new one, and before the first it
 * reports nothing.
 */
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { Component, Label } from "../../engine";
import type { InstMatchTableInfo } from "../../wire/messages";

declare module "../../core/EventDefs" {
  interface EventArgs {
    "Match.click_watch": [table: InstMatchTableInfo];
  }
}

/** A table at which the round still goes on. */
export class IMTable extends Component {
  private table: InstMatchTableInfo | undefined;

  updateDate(table: InstMatchTableInfo) {
    this.table = table;
    this.part("lb_table", Label).text = `${table.tableNo}号桌`;
    this.part("lb_play", Label).text = `第${table.playNo}局`;
  }

  onClickWatch() {
    if (this.table) EventMgr.emit(EventDefs.Match.click_watch, this.table);
  }
}

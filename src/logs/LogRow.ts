import { Component } from "../engine";
import type { GdBuddyRoomPlayLog } from "../wire/messages";
import type { LogEntry } from "./LogEntry";

/** A row of the play logs, which shows one entry after another. */
export abstract class LogRow<Entry extends LogEntry = LogEntry> extends Component {
  /** Opens a room, or closes it. */
  toggle = (_log: GdBuddyRoomPlayLog) => {};
  protected entry!: Entry;

  updateItem(entry: Entry) {
    this.entry = entry;
    this.show(entry);
  }

  protected abstract show(entry: Entry): void;
}

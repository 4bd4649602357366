import { Component, type PictureName, Sprite, sprite, Toggle } from "../../engine";
import { tab } from "../kit/tab";

export interface TabEntry {
  text: string;
  icon?: PictureName;
  /** Stands smaller below the text. */
  note?: string;
  /** Takes the icon's place once it is there. */
  iconUrl?: string;
  /** Hangs at the upper right corner, "panels/corner-new" say. */
  flag?: PictureName;
}

/** A column of tabs, at most one of which is chosen. */
export class Tabs<Entry extends TabEntry = TabEntry> extends Component {
  private toggles = new Map<Entry, Toggle>();
  private onChoose: (entry: Entry) => void = () => {};

  /** Takes the place of all earlier tabs. `onChoose` hears of each other tab that is tapped, or chosen by code. */
  show(entries: readonly Entry[], onChoose: (entry: Entry) => void) {
    this.node.removeAllChildren();
    this.onChoose = onChoose;
    this.toggles = new Map(entries.map((entry) => [entry, this.add(entry)]));
  }

  choose(entry: Entry) {
    const toggle = this.toggles.get(entry);
    if (toggle && !toggle.checked) toggle.tap();
  }

  private add(entry: Entry) {
    const { text, icon, iconUrl, note, flag } = entry;
    const made = tab("tab", text, { box: [0, 0, this.node.width, 90], icon, note }, [
      flag && sprite("flag", flag, { box: [this.node.width - 56, -14, 67, 35], fit: "contain" }),
    ]);
    const toggle = this.node.addChild(made).get(Toggle)!;
    if (iconUrl) made.child("icon")?.get(Sprite)?.setRemote(iconUrl);
    toggle.onChange(() => this.onChoose(entry), this);
    return toggle;
  }
}

import { Component, Layout, type PictureName, Sprite, sprite, Toggle } from "../../engine";
import { type TabLook, tab } from "../kit/tab";
import { loadRemoteOr } from "../utils/pictures";

const HEIGHT = 90;

export interface TabEntry {
  text: string;
  icon?: PictureName;
  /** Stands smaller below the text. */
  note?: string;
  /** Where there is a better one than the icon. */
  iconUrl?: string;
  /** Hangs at the upper right corner, "panels/corner-new" say. */
  flag?: PictureName;
}

/** A column or a row of tabs, at most one of which is chosen. */
export class Tabs<Entry extends TabEntry = TabEntry> extends Component {
  isRow = false;
  look: TabLook = "tab";
  fontSize: number | undefined;

  private toggles = new Map<Entry, Toggle>();
  private onChoose: (entry: Entry) => void = () => {};

  /** Takes the place of all earlier tabs. `onChoose` hears of each other tab that is tapped, or chosen by code. */
  show(entries: readonly Entry[], onChoose: (entry: Entry) => void) {
    this.node.removeAllChildren();
    this.onChoose = onChoose;
    const size = this.sizeFor(entries.length);
    this.toggles = new Map(entries.map((entry) => [entry, this.add(entry, size)]));
  }

  choose(entry: Entry) {
    const toggle = this.toggles.get(entry);
    if (toggle && !toggle.checked) toggle.tap();
  }

  private sizeFor(count: number): readonly [width: number, height: number] {
    const { width, height } = this.node;
    if (!this.isRow) return [width, HEIGHT];
    const { spacingX } = this.part("", Layout);
    return [(width + spacingX) / count - spacingX, height];
  }

  private add(entry: Entry, [width, height]: readonly [width: number, height: number]) {
    const { look, fontSize } = this;
    const { text, icon, iconUrl, note, flag } = entry;
    const made = tab("tab", text, { box: [0, 0, width, height], look, fontSize, icon, note }, [
      flag && sprite("flag", flag, { box: [width - 56, -14, 67, 35], fit: "contain" }),
    ]);
    const toggle = this.node.addChild(made).get(Toggle)!;
    const picture = made.child("icon")?.get(Sprite);
    if (icon && iconUrl && picture) loadRemoteOr(icon, picture, iconUrl);
    toggle.onChange(() => this.onChoose(entry), this);
    return toggle;
  }
}

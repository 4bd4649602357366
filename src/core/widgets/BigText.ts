import { Component, Label, ScrollView } from "../../engine";

const CHUNK_LINES = 15;
const NEAR_END = 0.65;

/**
 * Shows a text of any length in a scroll view, as much of it as the reader has come to. Stands on the scroll view,
 * whose template "line" has the letters.
 */
export class BigText extends Component {
  private lines: string[] = [];
  private shown = 0;
  private resting = false;

  override onEnable() {
    this.scroll.on("scroll", this.follow, this);
  }

  override onDisable() {
    this.scroll.off("scroll", this.follow, this);
  }

  setLongText(text: string) {
    this.scroll.content.removeAllChildren();
    this.scroll.scrollToTop();
    this.lines = text.split("\n");
    this.shown = 0;
    this.resting = false;
    this.follow();
  }

  private get scroll() {
    return this.part("", ScrollView);
  }

  /** Adds lines while the reader is near the end of those that are there. */
  private follow() {
    const { offset, range } = this.scroll;
    if (this.resting || this.shown >= this.lines.length) return;
    if (range.y > 0 && offset.y / range.y < NEAR_END) return;
    const end = this.shown + CHUNK_LINES;
    const chunk = this.template("line");
    chunk.get(Label)!.text = this.lines.slice(this.shown, end).join("\n");
    this.scroll.content.addChild(chunk);
    this.shown = end;
    this.resting = true;
    this.scheduleOnce(() => {
      this.resting = false;
      this.follow();
    }, 0.1);
  }
}

/*
 * Fills a scroll view with rows and reports the one that comes to rest in the middle. A tap only
 * turns the wheel; `settle` runs when scrolling ends and is the single place that reports a
 * choice.
 */
import { edition } from "../../core/kit/Edition";
import { Button, Component, Label, ScrollView } from "../../engine";

export const ROW_HEIGHT = 72;
const TURN_SECONDS = 0.2;

/** A column of words. The one that comes to rest in the middle is chosen. */
export class Wheel extends Component {
  private rows: readonly Label[] = [];
  private chosen = -1;
  private onChoose = (_index: number) => {};

  override onLoad() {
    this.list.on("end", this.settle, this);
  }

  show(texts: readonly string[], chosen: number, onChoose: (index: number) => void) {
    this.onChoose = onChoose;
    this.rows = texts.map((text, index) => {
      const row = this.list.content.addChild(this.template("row"));
      row.get(Button)!.onClick(() => this.turnTo(index, TURN_SECONDS), this);
      const label = row.child("txt")!.get(Label)!;
      label.text = text;
      return label;
    });
    this.turnTo(chosen);
    // Marked at once, so that coming to rest on the first choice reports nothing.
    this.mark(chosen);
  }

  private get list() {
    return this.part("", ScrollView);
  }

  private turnTo(index: number, seconds = 0) {
    // Scrolling takes a fraction of the way: row 2 of 5 is 2 / 4 = 0.5. The 1 avoids dividing by
    // zero when there is a single row.
    this.list.scrollTo({ y: index / Math.max(1, this.rows.length - 1) }, seconds);
  }

  /** What rests between two rows turns to the nearer one. */
  private settle() {
    const place = this.list.offset.y / ROW_HEIGHT;
    const index = Math.min(Math.max(0, Math.round(place)), this.rows.length - 1);
    // An offset of 100 is 1.39 rows, so it turns to row 1 and settles again when that turn ends.
    if (Math.abs(place - index) > 0.01) return this.turnTo(index, TURN_SECONDS);
    if (index === this.chosen) return undefined;
    this.mark(index);
    return this.onChoose(index);
  }

  private mark(chosen: number) {
    const { alert, faint } = edition().palette;
    this.chosen = chosen;
    for (const [index, row] of this.rows.entries()) {
      row.bold = index === chosen;
      row.color = index === chosen ? alert : faint;
    }
  }
}

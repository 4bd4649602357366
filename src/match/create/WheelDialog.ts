import { EventMgr } from "../../core/EventMgr";
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { Label } from "../../engine";
import { Wheel } from "./Wheel";
import type { Wish } from "./wish";

/** The news that something of a match has been chosen. */
interface ChoiceNews {
  "Match.sb_begin_date_selected": [change: Partial<Wish>];
  "Match.sb_begin_time_selected": [change: Partial<Wish>];
  "Match.sb_round_num_selected": [change: Partial<Wish>];
  "Match.sb_play_num_selected": [change: Partial<Wish>];
  "Match.sb_round_rest_selected": [change: Partial<Wish>];
}

declare module "../../core/EventDefs" {
  interface EventArgs extends ChoiceNews {}
}

/** What a wheel offers, and what the match becomes with each of it. */
export interface WheelChoices {
  news: keyof ChoiceNews;
  texts: readonly string[];
  chosen: number;
  choose(index: number): Partial<Wish>;
}

/** One or two wheels on which a player sets a part of his match. Each choice counts at once. */
export abstract class WheelDialog extends PopDialogComponent {
  protected wish!: Wish;

  updateUI(wish: Wish) {
    this.wish = wish;
    for (const [index, { news, texts, chosen, choose }] of this.wheels().entries()) {
      this.part(`body/wheel${index}`, Wheel).show(texts, chosen, (row) => {
        const change = choose(row);
        this.wish = { ...this.wish, ...change };
        this.showTitle();
        EventMgr.emit(news, change);
      });
    }
    this.showTitle();
  }

  protected abstract wheels(): readonly WheelChoices[];
  /** What has been chosen so far. */
  protected abstract title(): string;

  private showTitle() {
    this.part("body/lbTitle", Label).text = this.title();
  }
}

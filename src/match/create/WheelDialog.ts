import { EventMgr } from "../../core/EventMgr";
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { Label } from "../../engine";
import type { MatchWish } from "../../wire/matches";
import { Wheel } from "./Wheel";

/** The news that something of a match has been chosen. */
interface ChoiceNews {
  "Match.sb_begin_date_selected": [change: Partial<MatchWish>];
  "Match.sb_begin_time_selected": [change: Partial<MatchWish>];
  "Match.sb_round_num_selected": [change: Partial<MatchWish>];
  "Match.sb_play_num_selected": [change: Partial<MatchWish>];
  "Match.sb_round_rest_selected": [change: Partial<MatchWish>];
}

declare module "../../core/EventDefs" {
  interface EventArgs extends ChoiceNews {}
}

/** What a wheel offers, and what the match becomes with each of it. */
export interface WheelChoices {
  news: keyof ChoiceNews;
  texts: readonly string[];
  chosen: number;
  choose(index: number): Partial<MatchWish>;
}

/** One or two wheels on which a player sets a part of his match. Each choice counts at once. */
export abstract class WheelDialog extends PopDialogComponent {
  protected wish!: MatchWish;

  updateUI(wish: MatchWish) {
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

/*
 * Sets the number of rounds on one wheel and the deals in each round on the other. Each wheel
 * sends only its own field under its own event, so neither overwrites the other.
 */
import { EventDefs } from "../../core/EventDefs";
import { MOST_DEALS, MOST_ROUNDS } from "../../wire/matches";
import { WheelDialog } from "./WheelDialog";
import { roundText } from "./wish";

const { sb_play_num_selected, sb_round_num_selected } = EventDefs.Match;

/**
 * Counts from 1, unlike the row index: row 3 reads "4轮" and stands for 4, hence the steps of one
 * below.
 */
const numbers = (most: number, unit: string) => Array.from({ length: most }, (_, i) => `${i + 1}${unit}`);

/** How many rounds a match has, and how many deals each of them. */
export class IMSelectRoundDialog extends WheelDialog {
  protected override wheels() {
    const { round, play } = this.wish;
    return [
      {
        news: sb_round_num_selected,
        texts: numbers(MOST_ROUNDS, "轮"),
        chosen: round - 1,
        choose: (index: number) => ({ round: index + 1 }),
      },
      {
        news: sb_play_num_selected,
        texts: numbers(MOST_DEALS, "把"),
        chosen: play - 1,
        choose: (index: number) => ({ play: index + 1 }),
      },
    ];
  }

  protected override title() {
    return roundText(this.wish);
  }
}

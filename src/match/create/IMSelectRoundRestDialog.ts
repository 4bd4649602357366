/*
 * Sets the one rest of a match: the first wheel picks the round it follows, the second its length.
 * Both rebuild the whole `roundRest` list.
 */
import { EventDefs } from "../../core/EventDefs";
import { RESTS } from "../../wire/matches";
import { WheelDialog } from "./WheelDialog";
import { restAfter, restOf } from "./wish";

const news = EventDefs.Match.sb_round_rest_selected;

/** After which round everybody rests, and for how many minutes. */
export class IMSelectRoundRestDialog extends WheelDialog {
  /** They wait for a round when they are chosen first. */
  private minutes = RESTS[0]!;

  protected override wheels() {
    const { after, minutes } = restOf(this.wish);
    this.minutes = minutes;
    return [
      {
        news,
        texts: Array.from({ length: this.wish.round + 1 }, (_, round) => (round ? `第${round}轮` : "无")),
        chosen: after,
        // Round 2 with 30 minutes gives [0, 30]; row 0, "无", gives an empty list, which means no
        // rest.
        choose: (round: number) => restAfter(round, this.minutes),
      },
      {
        news,
        texts: RESTS.map(String),
        chosen: RESTS.indexOf(minutes),
        choose: (index: number) => {
          // While no round is chosen the list stays empty and can't carry the minutes, so this
          // field keeps them for the first wheel.
          this.minutes = RESTS[index]!;
          return restAfter(restOf(this.wish).after, this.minutes);
        },
      },
    ];
  }

  protected override title() {
    return "";
  }
}

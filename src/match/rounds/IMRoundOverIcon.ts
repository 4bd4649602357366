/*
 * Dresses the icon of one round by where that round stands to the current one. `updateUI` takes
 * the entry of `LOOKS` that `stageOf` names, and puts its picture on the icon and the rest on the
 * label.
 */
import { outlined } from "../../core/kit";
import { numberToChineseDigits } from "../../core/utils/numbers";
import { Component, Label, Sprite } from "../../engine";

/**
 * The spelled-out `undefined` is copied by `Object.assign` too, so an icon that is dressed anew
 * keeps no earlier outline.
 */
const LOOKS = {
  done: { picture: "match/stage-done", color: "#FBFDFD", ...outlined("green") },
  next: { picture: "match/stage-next", color: "#B4540C", outline: undefined },
  later: { picture: "match/stage-later", color: "#FBFDFD", outline: undefined },
} as const;

/** A round of the match, on the strip that shows how far it is. */
export class IMRoundOverIcon extends Component {
  updateUI({ round, currRound }: { round: number; currRound: number }) {
    const { picture, ...letters } = LOOKS[stageOf(round, currRound)];
    this.part("", Sprite).picture = picture;
    Object.assign(this.part("lb_round", Label), { text: `第${numberToChineseDigits(round)}轮`, ...letters });
  }
}

/**
 * With 2 as the current round, rounds 1 and 2 are done, 3 is next and 4 is later.
 */
function stageOf(round: number, currRound: number): keyof typeof LOOKS {
  if (round <= currRound) return "done";
  return round === currRound + 1 ? "next" : "later";
}

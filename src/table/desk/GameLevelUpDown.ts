import { NoticeLine } from "./NoticeLine";

const STAY_SECONDS = 3.5;

/** Greets a player who has come to a higher room, and comforts one who has come to a lower. */
export class GameLevelUpDown extends NoticeLine {
  updateUI(text: string) {
    this.say(text, STAY_SECONDS);
  }
}

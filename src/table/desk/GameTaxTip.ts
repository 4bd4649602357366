import { NoticeLine } from "./NoticeLine";

const STAY_SECONDS = 3;

/** Tells what a deal in this room costs. */
export class GameTaxTip extends NoticeLine {
  updateUI(text: string, onRead?: () => void) {
    this.say(`每局门票消耗 ${text}`, STAY_SECONDS, onRead);
  }
}

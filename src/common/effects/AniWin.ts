/*
 * Ends a won deal with sound and show, grander for a double win. It does not check who won:
 * GameAnim calls it only when isMyWin is set.
 */
import type { GameOverData } from "../../cards/GameOverData";
import { kl } from "../../core/kl";
import { AniBase } from "./AniBase";
import { twoUp, win } from "./shows/ends";

/** The own team has won the deal. */
export class AniWin extends AniBase {
  override gameOver({ isMyDoubleWin }: GameOverData): boolean {
    const { AUDIO_MGR } = kl;
    if (isMyDoubleWin) AUDIO_MGR.playTwoUpFireworkEffect();
    else AUDIO_MGR.playHandClapEffect();
    this.run(isMyDoubleWin ? twoUp : win);
    return true;
  }
}

import type { GuandanPlayCard } from "../../wire/messages";
import { AniBase } from "./AniBase";
import type { Show } from "./shows/Show";

/** The effect of a play. It is gone at once when there is nothing to show. */
export abstract class AniPlay extends AniBase {
  /** Chooses what is seen of this play, and puts it where it belongs unless it lies on the cards. */
  protected abstract showOf(play: GuandanPlayCard): Show | undefined;

  private liesOnCards = false;

  /** The table may still be making room for the cards. */
  override update() {
    if (this.liesOnCards) this.fixAttackVec();
  }

  override playAniEffect(play: GuandanPlayCard): boolean {
    const show = super.playAniEffect(play) ? this.showOf(play) : undefined;
    if (!show) {
      this.node.destroy();
      return false;
    }
    this.run(show);
    const { multiple, liesOnCards = false } = show;
    this.liesOnCards = liesOnCards;
    if (multiple) {
      this.at("lbMultiple").setPosition(multiple.x, multiple.y);
      this.scheduleOnce(() => this.showBombMultiple(play), multiple.at);
    }
    return true;
  }
}

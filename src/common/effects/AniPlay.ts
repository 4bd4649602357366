import type { GuandanPlayCard } from "../../wire/messages";
import { AniBase } from "./AniBase";
import type { Show } from "./shows/Show";

/** The effect of a play. It is gone at once when there is nothing to show. */
export abstract class AniPlay extends AniBase {
  /** Chooses what is seen of this play, and puts the effect where it belongs. */
  protected abstract showOf(play: GuandanPlayCard): Show | undefined;

  override playAniEffect(play: GuandanPlayCard): boolean {
    const show = super.playAniEffect(play) ? this.showOf(play) : undefined;
    if (!show) {
      this.node.destroy();
      return false;
    }
    this.run(show);
    const { multiple } = show;
    if (multiple) {
      this.at("lbMultiple").setPosition(multiple.x, multiple.y);
      this.scheduleOnce(() => this.showBombMultiple(play), multiple.at);
    }
    return true;
  }
}

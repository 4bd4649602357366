/*
 * Announces a match and clears itself away. On load the content is fitted to the screen and the
 * entrance starts; `game_start` then fades the whole node and destroys it.
 */
import { EventDefs } from "../../core/EventDefs";
import { listen } from "../../core/listen";
import { PopComponent } from "../../core/popups/PopComponent";
import { adaptNode } from "../../core/utils/screen";
import { tween } from "../../engine";
import type { RspGDMatchNotice } from "../../wire/messages";

/** Calls the player to a match that begins, and goes when the cards are dealt. */
export class IMStart extends PopComponent {
  matchId = 0;

  override onLoad() {
    this.node.on("resized", this.fit, this);
    this.fit();
    this.appear();
  }

  override onEnable() {
    listen(this, { [EventDefs.Guandan.game_start]: () => this.fade() });
  }

  updateUI({ matchId }: Pick<RspGDMatchNotice, "matchId">) {
    this.matchId = matchId;
  }

  /** Both sides come in, and meet. */
  private appear() {
    for (const [name, way] of [
      ["own", -1],
      ["other", 1],
    ] as const) {
      const band = this.at(`popNode/${name}`);
      // Read before the band is moved, because the tween has to end at this place. Each band
      // starts its own width further out, `own` to the left and `other` to the right.
      const { x } = band;
      band.x += way * band.width;
      tween(band).to(0.3, { x }, { ease: "quadOut" }).start();
    }
    const vs = this.at("popNode/vs");
    Object.assign(vs, { scale: 1.6, opacity: 0 });
    // The delay is as long as the bands take, so `vs` lands just when they have met.
    tween(vs).delay(0.3).to(0.18, { scale: 1, opacity: 255 }, { ease: "quadIn" }).start();
  }

  private fade() {
    tween(this.node)
      .to(0.6, { opacity: 0 }, { ease: "smoother" })
      .call(() => this.node.destroy())
      .start();
  }

  private fit() {
    adaptNode(this.at("popNode"), true);
  }
}

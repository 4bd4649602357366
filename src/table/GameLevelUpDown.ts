import { PopComponent } from "../core/PopComponent";
import { getMinScale } from "../core/utils/screen";
import { Label, tween } from "../engine";

/** Greets a player who has come to a higher room, and comforts one who has come to a lower. */
export class GameLevelUpDown extends PopComponent {
  updateUI(text: string) {
    this.part("body/lbText", Label).text = text;
    const body = this.at("body");
    const scale = getMinScale();
    body.scale = 0.6 * scale;
    tween(body).to(0.3, { scale }, { ease: "backOut" }).start();
  }
}

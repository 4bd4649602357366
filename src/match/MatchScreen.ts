import { PopComponent } from "../core/popups/PopComponent";
import { adaptNode, upperBar } from "../core/utils/screen";
import { cornerRoom } from "../engine";

/** Leads a screen that `matchScreen` has laid out, and fits it to narrower ones. */
export abstract class MatchScreen extends PopComponent {
  override onLoad() {
    this.node.on("resized", this.fit, this);
    this.fit();
  }

  private fit() {
    adaptNode(this.at("body"));
    const menu = this.at("im_topmenu");
    const { scale, left } = upperBar();
    menu.scale = scale;
    menu.x = left - cornerRoom() / 2;
  }
}

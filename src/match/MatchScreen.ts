import { PopComponent } from "../core/popups/PopComponent";
import { fitLayout, upperBar } from "../core/utils/screen";
import { cornerRoom, DESIGN } from "../engine";

/** Leads a screen that `matchScreen` has laid out, and fits it to narrower ones. */
export abstract class MatchScreen extends PopComponent {
  override onLoad() {
    this.node.on("resized", this.fit, this);
    this.fit();
  }

  private fit() {
    fitLayout(this.at("body"));
    const menu = this.at("im_topmenu");
    const { scale, left } = upperBar();
    const share = DESIGN.width / menu.width;
    menu.scale = share * scale;
    menu.x = share * left - cornerRoom() / 2;
  }
}

import { PopComponent } from "../core/popups/PopComponent";
import { fitLayout, upperBar } from "../core/utils/screen";
import { cornerRoom, DESIGN } from "../engine";

/** Leads a screen that `matchScreen` has laid out, and fits it to narrower ones. */
export abstract class MatchScreen extends PopComponent {
  override onLoad() {
    this.node.on("resized", this.fit, this);
    this.fit();
  }

  /** A bar that was drawn for a squarer screen doesn't grow over what stands below it. */
  private fit() {
    const body = this.at("body");
    fitLayout(body);
    const menu = this.at("im_topmenu");
    const { scale, left } = upperBar();
    const share = DESIGN.width / menu.width;
    menu.scale = Math.min(share * scale, body.scale);
    menu.x = share * left - cornerRoom() / 2;
  }
}

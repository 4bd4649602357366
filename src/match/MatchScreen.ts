import { PopComponent } from "../core/popups/PopComponent";
import { adaptNode } from "../core/utils/screen";

/** Leads a screen that `matchScreen` has laid out, and fits it to narrower ones. */
export abstract class MatchScreen extends PopComponent {
  override onLoad() {
    this.node.on("resized", this.fit, this);
    this.fit();
  }

  private fit() {
    adaptNode(this.at("body"));
    adaptNode(this.at("im_topmenu"));
  }
}

import { Label, tween } from "../../engine";
import { PopComponent } from "../PopComponent";
import { adaptNode } from "../utils/screen";

const RISE = 24;

/** A short message that goes by itself. */
export class Toast extends PopComponent {
  override onLoad() {
    adaptNode(this.node);
  }

  show(text: string, seconds = 5) {
    const bg = this.at("bg");
    const content = this.part("bg/lb_content", Label);
    content.text = text;
    bg.setSize(content.node.width + 88, content.node.height + 36);
    bg.opacity = 0;
    bg.y -= RISE;
    tween(bg).by(0.18, { y: RISE }, { ease: "sineOut" }).start();
    tween(bg)
      .to(0.18, { opacity: 255 })
      .delay(Math.max(0, seconds - 0.34))
      .to(0.16, { opacity: 0 })
      .call(() => this.node.destroy())
      .start();
  }

  /** A newer toast comes to the same place. */
  makeRoom() {
    tween(this.node)
      .by(0.18, { y: this.at("bg").height + 12 }, { ease: "sineOut" })
      .start();
  }
}

import { PopComponent } from "../core/PopComponent";
import { getMinScale } from "../core/utils/screen";
import { Label, tween, visibleSize } from "../engine";

const SLIDE = 0.36;
const STAY = 3;

/** Slides in from the right edge and tells what a deal in this room costs. */
export class GameTaxTip extends PopComponent {
  updateUI(text: string) {
    this.part("lbText", Label).text = text;
    const { node } = this;
    node.scale = getMinScale();
    const inside = (visibleSize().width - node.width * node.scale) / 2;
    const outside = inside + node.width * node.scale;
    node.setPosition(outside, -30);
    tween(node)
      .to(SLIDE, { x: inside })
      .delay(STAY)
      .to(SLIDE, { x: outside })
      .call(() => node.destroy())
      .start();
  }
}

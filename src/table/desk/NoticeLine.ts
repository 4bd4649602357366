import { PopComponent } from "../../core/popups/PopComponent";
import { Label, tween } from "../../engine";

const WIDEST = 448;
/** Beside the text. */
const RIM = 52;
const RISE = 24;

/** A sentence in the own bar that goes by itself. */
export class NoticeLine extends PopComponent {
  say(text: string, seconds: number, onRead?: () => void) {
    const label = this.part("body/txt", Label);
    label.text = text;
    const body = this.at("body");
    body.setSize(label.node.width + RIM, body.height);
    body.scale = Math.min(1, WIDEST / body.width);
    body.setPosition(0, -RISE);
    tween(body).to(0.18, { y: 0 }, { ease: "sineOut" }).start();
    this.scheduleOnce(() => {
      onRead?.();
      this.node.destroy();
    }, seconds);
  }
}

import { BAR_HEIGHT } from "../../common/game/tablePlaces";
import { PopComponent } from "../../core/popups/PopComponent";
import { Label, tween } from "../../engine";

const WIDEST = 448;
/** More would be too small to read in one line. */
const LONGEST_LINE = 520;
/** Around the text. */
const RIM = { width: 52, height: 8 };
const RISE = 24;

/** A sentence in the own bar that goes by itself. */
export class NoticeLine extends PopComponent {
  say(text: string, seconds: number, onRead?: () => void) {
    const label = this.part("body/txt", Label);
    label.text = text;
    if (label.node.width > LONGEST_LINE) {
      label.node.width = label.node.width / 2 + label.fontSize;
      label.overflow = "wrap";
    }
    const body = this.at("body");
    const { width, height } = label.node;
    body.setSize(width + RIM.width, Math.max(body.height, height + RIM.height));
    body.scale = Math.min(1, WIDEST / body.width, BAR_HEIGHT / body.height);
    body.setPosition(0, -RISE);
    tween(body).to(0.18, { y: 0 }, { ease: "sineOut" }).start();
    this.scheduleOnce(() => {
      onRead?.();
      this.node.destroy();
    }, seconds);
  }
}

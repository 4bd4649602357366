import { Label, stopTweens, tween } from "../../engine";
import { getMinScale } from "../utils/screen";
import { PopComponent } from "./PopComponent";

const RISE = 24;
const WIDEST = 1000;
const GAP = 12;
const FADE_SECONDS = 0.16;

/** A short message that goes by itself. */
export class Toast extends PopComponent {
  private room = 0;

  /** What it says, until it begins to go. */
  text = "";

  override onLoad() {
    this.at("bg").scale = getMinScale();
  }

  show(text: string, seconds = 5, rise = 0) {
    const bg = this.at("bg");
    const content = this.part("bg/lb_content", Label);
    this.text = text;
    content.text = text;
    if (content.node.width > WIDEST) {
      content.node.width = WIDEST;
      content.overflow = "wrap";
    }
    bg.setSize(content.node.width + 88, content.node.height + 40);
    const y = bg.y + rise;
    bg.y = y - RISE;
    bg.opacity = 0;
    tween(bg).to(0.18, { y, opacity: 255 }, { ease: "sineOut" }).start();
    this.stay(seconds);
  }

  /** Counts anew when the same is said again. */
  stay(seconds: number) {
    this.scheduleOnce(this.fade, seconds - FADE_SECONDS);
  }

  readonly fade = () => {
    this.text = "";
    tween(this.at("bg")).to(FADE_SECONDS, { opacity: 0 }).start();
    this.scheduleOnce(() => this.node.destroy(), FADE_SECONDS);
  };

  /** A newer one comes to the same place. */
  makeRoom() {
    const bg = this.at("bg");
    this.room += bg.height * bg.scale + GAP;
    stopTweens(this.node);
    tween(this.node).to(0.18, { y: this.room }, { ease: "sineOut" }).start();
  }
}

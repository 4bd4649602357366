import { clock, Label, type Size, stopTweens, tween, visibleSize } from "../../engine";
import { getMinScale } from "../utils/screen";
import { PopComponent } from "./PopComponent";

const RISE = 24;
const WIDEST = 1000;
const MOVE_SECONDS = 0.18;
const FADE_SECONDS = 0.16;
const USUAL_SECONDS = 5;
/** By then a player has read it. */
const READ_SECONDS = 2;

/** A short message that goes by itself. */
export class Toast extends PopComponent {
  /** What it says, until it begins to go. */
  text = "";

  private since = 0;
  private seconds = 0;
  private top: number | undefined;

  override onLoad() {
    this.at("bg").scale = getMinScale();
  }

  get size(): Size {
    const { width, height, scale } = this.at("bg");
    return { width: width * scale, height: height * scale };
  }

  /** It is seen once it has its place. */
  show(text: string, seconds = USUAL_SECONDS) {
    const bg = this.at("bg");
    const content = this.part("bg/lb_content", Label);
    this.text = text;
    content.text = text;
    const lines = Math.ceil(content.node.width / WIDEST);
    if (lines > 1) {
      content.node.width = content.node.width / lines + content.fontSize;
      content.overflow = "wrap";
    }
    bg.setSize(content.node.width + 88, content.node.height + 40);
    bg.opacity = 0;
    this.stay(seconds);
  }

  /** Counts anew when the same is said again. */
  stay(seconds: number) {
    this.since = clock.now;
    this.seconds = seconds;
    this.scheduleOnce(this.fade, seconds - FADE_SECONDS);
  }

  get secondsLeft() {
    return this.seconds - (clock.now - this.since) / 1000;
  }

  /** Something newer is said. Unless this was to stay for long, it goes as soon as the player has read it. */
  giveWay() {
    const spared = this.seconds > USUAL_SECONDS ? 0 : Math.max(0, this.seconds - READ_SECONDS);
    this.scheduleOnce(this.fade, Math.max(0, this.secondsLeft - spared - FADE_SECONDS));
  }

  /** So far below the upper edge. */
  standAt(top: number) {
    if (top === this.top) return;
    const y = visibleSize().height / 2 - top - this.size.height / 2;
    if (this.top === undefined) this.rise(y);
    else {
      stopTweens(this.node);
      tween(this.node).to(MOVE_SECONDS, { y }, { ease: "sineOut" }).start();
    }
    this.top = top;
  }

  private rise(y: number) {
    const bg = this.at("bg");
    this.node.y = y;
    bg.y = -RISE;
    tween(bg).to(MOVE_SECONDS, { y: 0, opacity: 255 }, { ease: "sineOut" }).start();
  }

  readonly fade = () => {
    this.text = "";
    tween(this.at("bg")).to(FADE_SECONDS, { opacity: 0 }).start();
    this.scheduleOnce(() => this.node.destroy(), FADE_SECONDS);
  };
}

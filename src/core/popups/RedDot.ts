import { Label, tween } from "../../engine";
import { PopComponent } from "./PopComponent";

/** Tells of something new: with its number, or as a plain dot. */
export class RedDot extends PopComponent {
  /** A negative count stands for none. */
  show(count: number, pulses: boolean) {
    const counts = count >= 0;
    this.at("icon1").active = counts;
    this.at("icon2").active = !counts;
    if (!counts) return;
    this.part("icon1/label", Label).text = String(count);
    if (pulses) tween(this.node).to(0.45, { scale: 1.2 }).to(0.45, { scale: 1 }).repeat(5).start();
  }
}

import { kl } from "../../core/kl";
import { Component, Label } from "../../engine";

const DAY_SECONDS = 86_400;

const two = (n: number) => `${n}`.padStart(2, "0");

/** Tells how long the player is spared the videos; whoever isn't has no such line. */
export class VideoAdCardTip extends Component {
  override onLoad() {
    if (!kl.DATACENTER.USER_DATA.isAdCardValid()) return this.node.destroy();
    this.tell();
    this.schedule(() => this.tell(), 1);
  }

  private tell() {
    const left = kl.DATACENTER.USER_DATA.getAdCardRemainMS() / 1000;
    this.part("txt", Label).text = left > 0 ? `有效期：${timeLeft(Math.floor(left))}` : "已过期";
  }
}

/** "1天01:01:01" */
function timeLeft(seconds: number): string {
  const clock = [(seconds % DAY_SECONDS) / 3600, (seconds % 3600) / 60, seconds % 60];
  return `${Math.floor(seconds / DAY_SECONDS)}天${clock.map((part) => two(Math.floor(part))).join(":")}`;
}

import { countDown } from "../../core/countDown";
import { kl } from "../../core/kl";
import { formatClock } from "../../core/utils/dates";
import { Component, Label } from "../../engine";

const DAY_SECONDS = 86_400;

/** Tells how long the player is spared the videos; whoever isn't has no such line. */
export class VideoAdCardTip extends Component {
  override onLoad() {
    const { COMMON_DATA, USER_DATA } = kl.DATACENTER;
    if (!USER_DATA.isAdCardValid()) return this.node.destroy();
    countDown(this, COMMON_DATA.nowTime + USER_DATA.getAdCardRemainMS(), (left) => {
      this.part("txt", Label).text = left > 0 ? `有效期：${timeLeft(left)}` : "已过期";
    });
  }
}

/** "1天01:01:01" */
function timeLeft(seconds: number): string {
  return `${Math.floor(seconds / DAY_SECONDS)}天${formatClock(seconds % DAY_SECONDS)}`;
}

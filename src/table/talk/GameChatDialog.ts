import { EPlayerPos } from "../../cards/GameEnums";
import { PopComponent } from "../../core/popups/PopComponent";
import { breakAtPause } from "../../core/utils/breakAtPause";
import { wear } from "../../core/wear";
import { Label, type Node, Sprite, tween } from "../../engine";

/** Around the text, and what the tail takes of the height. */
const RIM = { across: 20, along: 12 };
const TAIL = 14;
const LEAVE_SECONDS = 0.15;

/** A speech bubble over a player's name, in the frame that he has chosen. */
export class GameChatDialog extends PopComponent {
  private isAtSide = false;
  private hidden: readonly Node[] = [];

  override onDestroy() {
    for (const line of this.hidden) line.opacity = 255;
  }

  /** What would look out from behind the bubble comes back after it. */
  hide(lines: readonly Node[]) {
    this.hidden = lines;
    for (const line of lines) line.opacity = 0;
  }

  /** The tail leads to the head: up from the names of the opponents, and left from the others'. */
  point(pos: EPlayerPos) {
    this.isAtSide = pos === EPlayerPos.eLeftPlayer || pos === EPlayerPos.eRightPlayer;
    this.at("icon").scaleY = this.isAtSide ? -1 : 1;
    this.at("icon").scaleX = pos === EPlayerPos.eRightPlayer ? -1 : 1;
    this.at("lbTxt").y = this.isAtSide ? -TAIL / 2 : TAIL / 2;
  }

  /** Springs open, and goes after so many seconds. */
  stay(seconds: number) {
    const { node } = this;
    Object.assign(node, { scale: 0.3, opacity: 0 });
    tween(node).to(0.24, { scale: 1 }, { ease: "backOut" }).start();
    tween(node).to(0.08, { opacity: 255 }).start();
    this.scheduleOnce(() => {
      tween(node)
        .to(LEAVE_SECONDS, { scale: 0.8, opacity: 0 }, { ease: "quadIn" })
        .call(() => node.destroy())
        .start();
    }, seconds - LEAVE_SECONDS);
  }

  async initData(text: string, chatFrameId = 0) {
    const { width: room, height } = this.node.parent ?? this.node;
    const label = this.part("lbTxt", Label);
    label.text = text;
    const width = Math.min(room, label.node.width + RIM.across);
    label.overflow = "wrap";
    label.node.width = width - RIM.across;
    breakAtPause(label);
    evenOut(label);
    this.node.setSize(width, height);
    this.node.x = this.isAtSide ? 0 : (width - room) / 2;
    label.node.scale = Math.min(1, (height - RIM.along - TAIL) / label.node.height);
    const bubble = this.part("icon", Sprite);
    if ((await wear(bubble, chatFrameId)) === "figure") bubble.picture = undefined;
  }
}

/** No line is left with a single character while others are full. */
function evenOut(label: Label) {
  const { node, fontSize } = label;
  const { height } = node;
  let { width } = node;
  while (width > fontSize && node.height === height) {
    width = node.width;
    node.width -= fontSize / 2;
  }
  node.width = width;
}

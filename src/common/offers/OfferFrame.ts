import { countDown } from "../../core/countDown";
import { formatClock } from "../../core/utils/dates";
import { FittedPanel } from "../../core/widgets/FittedPanel";
import { Component, Label, type Node, tween, visibleSize } from "../../engine";

const RIBBON_SECONDS = 0.08;
/** Each of the goods comes so much later than the one before it. */
const STEP_SECONDS = 0.06;

/** How far from the frame's sides things hang where there is no room beside it. */
const INSIDE = 66;

/** The frame of every offer: it fits into the screen, and opens piece by piece. */
export class OfferFrame extends Component {
  /** How far beside the frame the middle of what hangs there is. */
  private beside = 0;
  private stopClock?: () => void;

  override onLoad() {
    const body = this.at("body");
    this.beside = (body.child("hang_right")?.x ?? 0) - body.width / 2;
    body.add(FittedPanel);
    for (const node of [body, this.node]) node.on("resized", () => this.hang(body));
    this.hang(body);
  }

  /** Tells beside the button that buys how long the offer stands, and acts when it is over; without an end, nothing. */
  standUntil(end: number | undefined, over = () => {}) {
    const time = this.part("body/time", Label);
    this.stopClock?.();
    time.node.active = end !== undefined;
    if (end === undefined) return;
    this.stopClock = countDown(this, end, (left) => {
      time.text = left > 0 ? `礼包有效期：${formatClock(left)}` : "已过期";
      if (left === 0) over();
    });
  }

  /** The ribbon lands on the frame, and the goods follow. */
  override start() {
    const ribbon = this.at("body/ribbon");
    ribbon.scale = 1.15;
    tween(ribbon).delay(RIBBON_SECONDS).to(0.2, { scale: 1 }, { ease: "backOut" }).start();
    for (const [index, part] of (this.at("body").child("goods")?.children ?? []).entries()) {
      appear(part, RIBBON_SECONDS + (index + 1) * STEP_SECONDS);
    }
  }

  /** Beside the frame, else between its corners and the ribbon, if there is room at all. */
  private hang(body: Node) {
    const half = body.width / 2;
    const ribbon = this.at("body/ribbon").width / 2;
    for (const [name, side] of [
      ["hang_left", -1],
      ["hang_right", 1],
    ] as const) {
      const node = body.child(name);
      if (!node) continue;
      const reach = (half + this.beside + node.width / 2) * body.scale;
      const isBeside = reach <= visibleSize().width / 2;
      node.active = isBeside || half - ribbon >= INSIDE + node.width;
      node.x = side * (half + (isBeside ? this.beside : -INSIDE - node.width / 2));
    }
  }
}

function appear(part: Node, after: number) {
  const { scale, opacity } = part;
  Object.assign(part, { scale: 0.8 * scale, opacity: 0 });
  tween(part).delay(after).to(0.16, { scale, opacity }, { ease: "backOut" }).start();
}

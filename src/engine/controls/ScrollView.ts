import { Component } from "../Component";
import { clock, type Ticking } from "../clock";
import { Mask } from "../display/Mask";
import { Layout } from "../Layout";
import { type Children, make, node, type Place, use } from "../make";
import type { Node } from "../Node";
import type { Point } from "../space";
import { drawAll, drawWithin } from "./cull";
import { type ScrollEvents, ScrollMotion } from "./ScrollMotion";

/**
 * Shows a part of its "view/content", which fingers and the wheel move. Code may put the content anywhere, also
 * beyond its ends, where it stays until the next touch.
 */
export class ScrollView extends Component {
  horizontal = false;
  vertical = true;
  /** Whether the content can be pulled beyond its ends. */
  bounce = true;

  readonly #motion = new ScrollMotion(this);
  readonly #culling: Ticking = { tick: () => this.#cull() };

  override onEnable(): void {
    this.#motion.enable();
    clock.join("cull", this.#culling);
  }

  override update(seconds: number): void {
    this.#motion.update(seconds);
  }

  override onDisable(): void {
    this.#motion.disable();
    clock.leave("cull", this.#culling);
    drawAll(this.content);
  }

  on(event: keyof ScrollEvents, fn: () => void, target?: object): void {
    this.#motion.on(event, fn, target);
  }

  off(event: keyof ScrollEvents, fn?: () => void, target?: object): void {
    this.#motion.off(event, fn, target);
  }

  get view(): Node {
    return this.at("view");
  }

  get content(): Node {
    return this.at("view/content");
  }

  /** How far the content is scrolled from its left and from its top. */
  get offset(): Point {
    const { content } = this;
    const start = this.#start;
    return { x: start.x - content.x, y: content.y - start.y };
  }

  set offset({ x, y }: Point) {
    const start = this.#start;
    this.content.setPosition(start.x - x, start.y + y);
  }

  /** The largest offset at which the content still fills the view. */
  get range(): Point {
    const { view, content } = this;
    return {
      x: Math.max(0, content.width * content.scaleX - view.width),
      y: Math.max(0, content.height * content.scaleY - view.height),
    };
  }

  /** Goes to parts of the range, 0 to 1 from the left and from the top: at once, or in so many seconds. */
  scrollTo(fraction: Partial<Point>, seconds = 0): void {
    this.content.get(Layout)?.apply();
    const { offset, range } = this;
    const goal = {
      x: fraction.x === undefined ? offset.x : fraction.x * range.x,
      y: fraction.y === undefined ? offset.y : fraction.y * range.y,
    };
    // What stands still has to hear a tap.
    const isThere = goal.x === offset.x && goal.y === offset.y;
    if (seconds > 0 && !isThere) this.#motion.send(goal, seconds);
    else this.offset = goal;
  }

  scrollToTop(seconds?: number): void {
    this.scrollTo({ y: 0 }, seconds);
  }

  scrollToBottom(seconds?: number): void {
    this.scrollTo({ y: 1 }, seconds);
  }

  scrollToLeft(seconds?: number): void {
    this.scrollTo({ x: 0 }, seconds);
  }

  /** Where the content stands while it is not scrolled. */
  get #start(): Point {
    const { view, content } = this;
    return {
      x: content.anchorX * content.width * content.scaleX - view.anchorX * view.width,
      y: (1 - view.anchorY) * view.height - (1 - content.anchorY) * content.height * content.scaleY,
    };
  }

  #cull(): void {
    const { view, content, offset } = this;
    const width = view.width / content.scaleX;
    const height = view.height / content.scaleY;
    drawWithin(content, {
      x: offset.x / content.scaleX - content.anchorX * content.width,
      y: (1 - content.anchorY) * content.height - offset.y / content.scaleY - height,
      width,
      height,
    });
  }
}

type ScrollOptions = Partial<Pick<ScrollView, "bounce">> & {
  direction?: "vertical" | "horizontal" | "both";
  /** How the children are lined up: one after the other unless given. */
  layout?: Partial<Pick<Layout, "type" | "spacingX" | "spacingY" | "padding" | "columns">>;
  /** Of a content that is not lined up. */
  size?: readonly [width: number, height: number];
};

/** The children go into the content, which stands at 0, 0 until it is scrolled. */
export function scrollView(name: string, options: Place & ScrollOptions, children: Children = []): Node {
  const { direction = "vertical", layout, size, bounce = true, ...place } = options;
  const type = direction === "horizontal" ? "row" : "column";
  const content = size
    ? node("content", { box: [0, 0, ...size], anchor: [0, 1], hold: "top left" }, children)
    : node("content", { anchor: [0, 1], with: [use(Layout, { type, resize: true, ...layout })] }, children);
  const view = node("view", { anchor: [0, 1], with: [use(Mask)] }, [content]);
  return make(name, [{ fill: !place.box, ...place }, [view]], (made) => {
    made.add(ScrollView, {
      bounce,
      horizontal: direction !== "vertical",
      vertical: direction !== "horizontal",
    });
  });
}

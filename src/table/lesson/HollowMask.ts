import { CardSprite } from "../../cards/CardSprite";
import { newCardLayout } from "../../cards/cardLayout";
import { kl } from "../../core/kl";
import { type Box, Boxes, Component, type Node, visibleSize } from "../../engine";
import { around } from "./around";

/** Dims the screen but for some nodes, as far as they can be seen, wherever these move. */
export class HollowMask extends Component {
  /** Black, with an alpha of 180. */
  maskColor = "#000000B4";
  /** The holes, counted from the middle of the screen. */
  hollowConfigs: readonly Box[] = [];
  /** Dims what lies behind the holes, since the things in them have round corners. */
  back: Boxes | undefined;
  private bright: readonly Node[] = [];
  /** What is drawn, as text. */
  private shown = "";

  override onLoad() {
    this.node.active = false;
  }

  override update() {
    this.draw();
  }

  override onDisable() {
    this.shown = "";
    if (this.back?.isValid) this.back.boxes = [];
  }

  override onDestroy() {
    if (this.back?.isValid) this.back.node.destroy();
  }

  /** Nodes that are not there leave no hole. */
  showHollow(nodes: readonly (Node | undefined)[]) {
    if (nodes.length > 0) this.show(nodes.filter((node) => !!node));
  }

  showFullMask() {
    this.show([]);
  }

  clearHollow() {
    this.bright = [];
    this.node.active = false;
  }

  private show(bright: readonly Node[]) {
    this.bright = bright;
    this.node.active = true;
    this.draw();
  }

  private draw() {
    const screen = visibleSize();
    const { x, y } = this.node.toWorld({ x: 0, y: 0 });
    const holes = this.bright.filter(({ isValid }) => isValid).map(seenPartOf);
    this.hollowConfigs = holes.map((hole) => ({ ...hole, x: hole.x - x, y: hole.y - y }));
    const shown = JSON.stringify([screen, this.hollowConfigs]);
    if (shown === this.shown) return;
    this.shown = shown;
    const front = this.node.get(Boxes) ?? this.node.add(Boxes);
    front.boxes = around(this.hollowConfigs, screen);
    if (this.back?.isValid) this.back.boxes = this.hollowConfigs;
    for (const drawing of [front, this.back]) if (drawing) drawing.color = this.maskColor;
  }
}

/** Its neighbours cover the right and the lower part of a card in the hand. */
export function seenPartOf(node: Node): Box {
  const { width, height, anchorX, anchorY } = node;
  const layout = kl.DATACENTER.GAME_DATA.startData?.cardLayout ?? newCardLayout();
  const seen = node.get(CardSprite)?.freeSize(layout) ?? node;
  const left = -anchorX * width;
  const top = (1 - anchorY) * height;
  const start = node.toWorld({ x: left, y: top - seen.height });
  const end = node.toWorld({ x: left + seen.width, y: top });
  return { ...start, width: end.x - start.x, height: end.y - start.y };
}

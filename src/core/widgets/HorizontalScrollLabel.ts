import { Component, Label, Mask, pauseTweens, resumeTweens, stopTweens, tween } from "../../engine";

export interface ScrollLabelOptions {
  content: string;
  fontSize?: number;
  /** The room for the text, in characters. */
  maskLength?: number;
  hexColor?: string;
  /** For pale colours where the ground is pale as well. */
  isOnPlate?: boolean;
  isBold?: boolean;
  isItalic?: boolean;
  isUnderline?: boolean;
  outlineWidth?: number;
  outlineColor?: string;
}

const PLAIN = "#FBFDFD";
const REST_SECONDS = 2;
const OVERRUN = 5;
/** What the plate has beside the text, and its height in parts of the letters'. */
const RIM = 14;
const PLATE_HEIGHT = 1.5;

/** One line that moves to and fro behind "mask" when there is more to read than room. */
export class HorizontalScrollLabel extends Component {
  private content = "";
  private maskWidth = 150;

  /** Gives the room that the text takes, so that others may stand beside it. A text that stays goes on moving. */
  updateContent(options: ScrollLabelOptions) {
    if (options.content !== this.content) return this.forceUpdateContent(options);
    this.label.color = options.hexColor || PLAIN;
    this.showPlate(options);
    return this.maskWidth;
  }

  forceUpdateContent(options: ScrollLabelOptions) {
    const { label } = this;
    const { content, maskLength = 6 } = options;
    this.content = content;
    stopTweens(label.node);
    dress(label, options);
    label.text = "国";
    const room = label.node.width * (maskLength || 6);
    label.text = content;
    const { width } = label.node;
    this.maskWidth = Math.min(width, room);
    this.at("mask").setSize(this.maskWidth, label.fontSize + 3);
    this.part("mask", Mask).enabled = width > room;
    this.showPlate(options);
    label.node.setPosition(0, 0);
    if (width > room) this.scroll(width - room);
    return this.maskWidth;
  }

  getMaskWidth() {
    return this.maskWidth;
  }

  getCurrentContent() {
    return this.content;
  }

  override onEnable() {
    resumeTweens(this.label.node);
  }

  override onDisable() {
    pauseTweens(this.label.node);
  }

  private showPlate({ isOnPlate = false }: ScrollLabelOptions) {
    const plate = this.at("plate");
    plate.active = isOnPlate;
    plate.setSize(this.maskWidth + 2 * RIM, PLATE_HEIGHT * this.label.fontSize);
    plate.x = -RIM;
  }

  private get label() {
    return this.part("mask/lb_roll", Label);
  }

  private scroll(hidden: number) {
    const seconds = hidden / (2 * this.label.fontSize);
    tween(this.label.node)
      .to(seconds, { x: -hidden - OVERRUN })
      .delay(REST_SECONDS)
      .to(seconds, { x: 0 })
      .delay(REST_SECONDS)
      .forever()
      .start();
  }
}

function dress(label: Label, options: ScrollLabelOptions) {
  const { outlineWidth = 0, outlineColor } = options;
  label.fontSize = options.fontSize || label.fontSize;
  label.color = options.hexColor || PLAIN;
  label.bold = !!options.isBold;
  label.italic = !!options.isItalic;
  label.underline = !!options.isUnderline;
  label.outline = outlineWidth > 0 ? { width: outlineWidth, color: outlineColor || "#000000" } : undefined;
}

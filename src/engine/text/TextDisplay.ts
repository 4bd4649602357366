import { Sprite, Texture } from "pixi.js";
import { Display, shown } from "../display/Display";
import type { Picture } from "../Figure";
import { type Box, overlap, type Point } from "../space";
import { greyTexture } from "../textures/grey";
import { sharpness } from "../textures/sharpness";
import { type Align, BEFORE, type TextBlock } from "./TextBlock";
import { textTexture } from "./textTexture";

/** Shows a block of text in the node's box. */
export abstract class TextDisplay extends Display implements Picture {
  @shown accessor fontSize = 26;
  @shown accessor color = "#4A2816";
  @shown accessor align: Align = "center";
  @shown accessor valign: "top" | "middle" | "bottom" = "middle";
  /** From line to line; by the size of the letters unless given. */
  @shown accessor lineHeight = 0;

  readonly view = new Sprite({ roundPixels: true });

  #block!: TextBlock;
  /** What is painted of the block, in the block's space: downwards from its top left corner. */
  #part!: Box;
  #texture = Texture.EMPTY;
  #pixels = 0;
  #grey = false;

  get grey(): boolean {
    return this.#grey;
  }

  /** Nothing has to be painted anew for it. */
  set grey(on: boolean) {
    this.#grey = on;
    this.#showTexture();
  }

  override onAdd(): void {
    this.refresh();
    this.show(this);
  }

  override onEnable(): void {
    sharpness.members.add(this);
    if (this.#pixels !== sharpness.pixels) this.sharpen();
  }

  override onDisable(): void {
    sharpness.members.delete(this);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.#texture.destroy(true);
  }

  /** Where the letters stand in the view's space, also those that are not painted, and how large the smallest are. */
  get letters(): { box: Box; fontSize: number } {
    const { ink, smallest } = this.#block;
    return { box: { ...ink, x: ink.x - this.#part.x, y: ink.y - this.#part.y }, fontSize: smallest };
  }

  /** Around the letters, on the screen. */
  get inkBox(): Box {
    const { x, y, width, height } = this.letters.box;
    const { pivot } = this.view;
    return this.node.boxOnScreen({ x: x - pivot.x, y: pivot.y - y - height, width, height });
  }

  fit(): Point {
    const { width, height, anchorX, anchorY } = this.node;
    const box = this.#boxAround(this.#block);
    this.view.pivot.set(
      box.x + anchorX * width - this.#part.x,
      box.y + (1 - anchorY) * height - this.#part.y,
    );
    return { x: 1, y: 1 };
  }

  /** Paints the text anew for the present sharpness of the screen. */
  sharpen(): void {
    const old = this.#texture;
    this.#pixels = sharpness.pixels;
    const isSeen = this.#block.width > 0 && this.#part.width > 0 && this.#part.height > 0;
    this.#texture = isSeen ? textTexture(this.#block, this.#part) : Texture.EMPTY;
    this.#showTexture();
    old.destroy(true);
  }

  #showTexture(): void {
    this.view.texture = this.#grey ? greyTexture(this.#texture) : this.#texture;
  }

  /** Shows a block, or only as much of it as lies in the node's box. */
  protected write(block: TextBlock, clip = false): void {
    const { margin, width, height } = block;
    const whole = { x: -margin, y: -margin, width: width + 2 * margin, height: height + 2 * margin };
    this.#block = block;
    this.#part = clip ? overlap(whole, this.#boxAround(block)) : whole;
    this.sharpen();
    this.node.fitPicture();
  }

  /** The node's box in the block's space. */
  #boxAround(block: TextBlock): Box {
    const { width, height } = this.node;
    return {
      x: (block.width - width) * BEFORE[this.align],
      y: (block.height - height) * BEFORE[this.valign],
      width,
      height,
    };
  }
}

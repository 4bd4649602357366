import { make, type Rest } from "../make";
import type { Node } from "../Node";
import type { Point } from "../space";
import { type Outline, TextBlock } from "../text/TextBlock";
import { TextDisplay } from "../text/TextDisplay";
import { shown } from "./Display";

/** No text shrinks below this size. */
const SMALLEST = 12;

/**
 * What gives way when the text changes: the node ("free"), the node's height ("wrap"), the size of the letters
 * ("shrink"), or what would stick out ("clip").
 */
export type Overflow = "free" | "wrap" | "shrink" | "clip";

/** Text in one look. */
export class Label extends TextDisplay {
  @shown accessor text = "";
  @shown accessor bold = true;
  @shown accessor italic = false;
  @shown accessor underline = false;
  @shown accessor outline: Outline | undefined;
  /** More room between the letters, as titles have it. */
  @shown accessor tracking = 0;
  @shown accessor overflow: Overflow = "free";

  /** The size of the node that the text was set for. */
  #room = { width: 0, height: 0 };

  /** A node that has a size already keeps it. */
  override onAdd(): void {
    if (this.node.width > 0) this.overflow = "shrink";
    super.onAdd();
  }

  refresh(): void {
    const { node, overflow } = this;
    const { width, height } = node;
    this.#room = { width, height };
    const block = overflow === "shrink" ? this.#shrink() : this.#set(this.fontSize);
    this.write(block, overflow === "clip");
    if (overflow === "free") node.setSize(block.width, block.height);
    if (overflow === "wrap") node.height = block.height;
  }

  override fit(): Point {
    const { node, overflow } = this;
    const resized =
      node.width !== this.#room.width || (overflow !== "wrap" && node.height !== this.#room.height);
    if (resized && overflow !== "free") this.refresh();
    return super.fit();
  }

  #shrink(): TextBlock {
    const { width, height } = this.node;
    let size = this.fontSize;
    let block = this.#set(size);
    while (size > SMALLEST && (block.width > width || (block.lineCount > 1 && block.height > height))) {
      size--;
      block = this.#set(size);
    }
    return block;
  }

  #set(fontSize: number): TextBlock {
    const { text, color, bold, italic, underline, align, lineHeight, tracking, outline, overflow } = this;
    return new TextBlock([{ text, fontSize, color, bold, italic, underline }], {
      align,
      lineHeight: (lineHeight * fontSize) / this.fontSize,
      tracking,
      outline,
      room: overflow === "wrap" || overflow === "shrink" ? this.node.width : undefined,
    });
  }
}

type LabelOptions = Partial<
  Pick<
    Label,
    | "fontSize"
    | "color"
    | "align"
    | "valign"
    | "lineHeight"
    | "grey"
    | "bold"
    | "italic"
    | "underline"
    | "outline"
    | "tracking"
    | "overflow"
  >
>;

/** Text in a box shrinks to fit; elsewhere the node takes its size. */
export function label(name: string, text: string, ...rest: Rest<LabelOptions>): Node {
  return make<LabelOptions>(name, rest, (node, options, { fill }) => {
    node.add(Label, { ...(fill && { overflow: "shrink" }), ...options, text });
  });
}

import { make, type Rest } from "../make";
import type { Node } from "../Node";
import { parseMarkup } from "../text/markup";
import { TextBlock } from "../text/TextBlock";
import { TextDisplay } from "../text/TextDisplay";
import { shown } from "./Display";

export { escapeRichText } from "../text/markup";

/**
 * Text in several looks: <color=#3068db>, <size=30>, <b>, <i>, <u> and <br/>. The node takes the text's height, and its
 * width unless there is a widest one.
 */
export class RichText extends TextDisplay {
  @shown accessor text = "";
  @shown accessor bold = false;
  /** Longer lines are broken; 0 lets them run on. */
  @shown accessor maxWidth = 0;

  override onAdd(): void {
    this.maxWidth = this.node.width;
    super.onAdd();
  }

  refresh(): void {
    const { text, fontSize, color, bold, align, lineHeight, maxWidth } = this;
    const look = { fontSize, color, bold, italic: false, underline: false };
    const runs = text ? parseMarkup(text, look) : [{ ...look, text }];
    const block = new TextBlock(runs, { align, lineHeight, room: maxWidth || undefined });
    this.write(block);
    this.node.setSize(maxWidth || block.width, block.height);
  }
}

type RichTextOptions = Partial<
  Pick<RichText, "fontSize" | "color" | "align" | "lineHeight" | "grey" | "bold" | "maxWidth">
>;

/** In a box it keeps to the box's width. */
export function richText(name: string, text: string, ...rest: Rest<RichTextOptions>): Node {
  return make<RichTextOptions>(name, rest, (node, options) => {
    node.add(RichText, { ...options, text });
  });
}

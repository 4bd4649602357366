/*
 * Lays a real input or textarea over the canvas where an edit box stands, and passes on what is
 * written there. The constructor fills the element, listens to it, and opens it with the focus;
 * from then on its events reach the box as `type`, `pressReturn` and `blur`. `cover` fits the
 * element to a node and can be called again when that has moved. `settle` only takes the focus
 * away, so the box hears of it through the same listener as after a tap elsewhere.
 */
import type { EditBox } from "../controls/EditBox";
import type { Field } from "../device/Device";
import type { Label } from "../display/Label";
import type { Node } from "../Node";
import { DESIGN } from "../space";
import { fontOf } from "../text/fonts";
import { MIDDLE } from "../text/TextBlock";

const BARE: Partial<CSSStyleDeclaration> = {
  position: "absolute",
  left: "0",
  top: "0",
  transformOrigin: "0 0",
  boxSizing: "border-box",
  margin: "0",
  padding: "0",
  border: "0",
  outline: "0",
  background: "transparent",
  resize: "none",
  userSelect: "text",
  webkitUserSelect: "text",
};

/**
 * A text field of the page that lies over the canvas while a player writes: only the page's own know every keyboard
 * and every way of writing Chinese.
 */
export class PageField implements Field {
  readonly hidesLabel = true;
  readonly #element: HTMLInputElement | HTMLTextAreaElement;
  readonly #sunk: number;

  constructor(
    private readonly frame: HTMLElement,
    private readonly box: EditBox,
    label: Label,
  ) {
    const element = document.createElement(box.multiline ? "textarea" : "input");
    element.value = box.text;
    element.inputMode = box.inputMode;
    // Zero or less means no limit; as a `maxLength`, 0 would let nothing in.
    if (box.longestInput > 0) element.maxLength = box.longestInput;
    if (box.password) element.setAttribute("type", "password");
    this.#element = element;
    this.#sunk = sunkBy(label);
    this.#listen(element);
    // Comes last: `cover` needs the element and `#sunk`, and the caret goes behind the text set
    // above.
    this.#open(label);
  }

  get value(): string {
    return this.#element.value;
  }

  set value(text: string) {
    if (text !== this.value) this.#element.value = text;
  }

  cover(node: Node): void {
    const { width, height } = node;
    const scale = this.frame.clientHeight / DESIGN.height;
    // Takes fractions of the node, (0, 1) being its top left corner. The height is turned over, as
    // the game counts it upwards and the page downwards.
    const corner = (right: number, up: number) => {
      const { x, y } = node.toWorld({ x: (right - node.anchorX) * width, y: (up - node.anchorY) * height });
      return { x: x * scale, y: (DESIGN.height - y) * scale };
    };
    const [start, right, down] = [corner(0, 1), corner(1, 1), corner(0, 0)];
    // What one pixel of the node's width, and below of its height, covers on the page. In a frame
    // half as high as the design, an upright, unscaled node gives (0.5, 0) and (0, 0.5).
    const across = [(right.x - start.x) / width, (right.y - start.y) / width];
    const along = [(down.x - start.x) / height, (down.y - start.y) / height];
    Object.assign(this.#element.style, {
      width: `${width}px`,
      height: `${height}px`,
      transform: `matrix(${[...across, ...along, start.x, start.y].join()}) translateY(${-this.#sunk}px)`,
    });
  }

  settle(): void {
    this.#element.blur();
  }

  remove(): void {
    this.#element.remove();
  }

  /** Takes the place of the label. */
  #open(label: Label): void {
    const { color, align } = label;
    // `lineHeight` must follow `font`, a shorthand that resets it.
    Object.assign(this.#element.style, BARE, {
      font: fontOf(label),
      lineHeight: 1.25,
      color,
      textAlign: align,
    });
    this.cover(label.node);
    this.frame.append(this.#element);
    this.#element.focus();
    const end = this.value.length;
    this.#element.setSelectionRange(this.box.marks ? 0 : end, end);
  }

  #listen(element: HTMLElement): void {
    const { box } = this;
    const write = () => box.type(this.value);
    // Unfinished syllables are held back; `compositionend` hands over the result.
    element.addEventListener("input", (event) => {
      if (!(event as InputEvent).isComposing) write();
    });
    element.addEventListener("compositionend", write);
    element.addEventListener("keydown", (event) => {
      if (event.key === "Enter" && !event.isComposing && !box.multiline) box.pressReturn();
    });
    element.addEventListener("blur", () => {
      // When the whole window loses the focus, the element stays the active one, and the box is
      // not told to end.
      const leftWindow = document.activeElement === element;
      if (!leftWindow) box.blur();
    });
  }
}

/** How much lower than a label the page sets the same text: it goes by the font's own measures. */
function sunkBy(label: Label): number {
  const context = document.createElement("canvas").getContext("2d")!;
  context.font = fontOf(label);
  const { fontBoundingBoxAscent: above, fontBoundingBoxDescent: below } = context.measureText("");
  // With 36 above and 12 below the baseline, the page's middle lies 12 above it; the label's own
  // middle is taken off that.
  return (above - below) / 2 - MIDDLE * label.fontSize;
}

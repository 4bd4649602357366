import { Container, Sprite } from "pixi.js";
import { digits as drawn, type PictureName } from "../../../generated/pictures";
import type { Picture } from "../Figure";
import { make, type Rest } from "../make";
import type { Node } from "../Node";
import type { Point } from "../space";
import { type Align, BEFORE } from "../text/TextBlock";
import { greyTexture } from "../textures/grey";
import { textureOf } from "../textures/pictures";
import { Display, shown } from "./Display";

const STEPS: Partial<Record<string, number>> = drawn.advance;
/** Pictures whose signs cannot stand in a file's name. */
const NAMES: Partial<Record<string, string>> = {
  "+": "plus",
  "−": "minus",
  "×": "times",
  ",": "comma",
  ".": "dot",
  万: "wan",
  亿: "yi",
};

/**
 * Numbers in the kit's own digits, with + − × , . 万 and 亿; other signs are left out. They may change in every frame,
 * since nothing is painted for it.
 */
export class Digits extends Display implements Picture {
  @shown accessor text = "";
  @shown accessor set: "gold" | "silver" | "plain" = "gold";
  @shown accessor height: number = drawn.height;
  @shown accessor align: Align = "center";
  @shown accessor grey = false;
  /** Laid over the digits; plain ones take it as it is. */
  @shown accessor color = "#FFFFFF";

  readonly view = new Container<Sprite>();
  #length = 0;
  #boxed = false;

  /** A node that has a size already keeps it. */
  override onAdd(): void {
    this.#boxed = this.node.width > 0;
    if (this.#boxed) this.height = this.node.height;
    this.show(this);
  }

  refresh(): void {
    const { node, view, height } = this;
    const signs = [...this.text.replaceAll("-", "−").replaceAll("x", "×")].filter((sign) => STEPS[sign]);
    for (const spare of view.children.slice(signs.length)) spare.destroy();
    this.#length = 0;
    for (const [i, sign] of signs.entries()) {
      const digit = view.children[i] ?? view.addChild(new Sprite());
      digit.texture = this.#textureOf(sign);
      digit.tint = this.color;
      digit.x = this.#length;
      this.#length += STEPS[sign]!;
    }
    if (!this.#boxed) node.setSize((this.#length * height) / drawn.height, height);
    node.fitPicture();
  }

  fit(): Point {
    const { width, height, anchorX, anchorY } = this.node;
    const scale = this.height / drawn.height;
    const left = (width - this.#length * scale) * BEFORE[this.align] - anchorX * width;
    const top = (height - this.height) / 2 - (1 - anchorY) * height;
    this.view.pivot.set(-left / scale, -top / scale);
    return { x: scale, y: scale };
  }

  #textureOf(sign: string) {
    const texture = textureOf(`digits/${this.set}-${NAMES[sign] ?? sign}` as PictureName);
    return this.grey ? greyTexture(texture) : texture;
  }
}

type DigitsOptions = Partial<Pick<Digits, "set" | "height" | "align" | "grey" | "color">>;

/** In a box they are as high as it; elsewhere the node takes their size. */
export function digits(name: string, text: string, ...rest: Rest<DigitsOptions>): Node {
  return make<DigitsOptions>(name, rest, (node, options) => {
    node.add(Digits, { ...options, text });
  });
}

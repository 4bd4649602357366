import { Texture } from "pixi.js";
import { make, type Rest } from "../make";
import type { Node } from "../Node";
import type { Box } from "../space";
import { greyTexture, greyTone } from "../textures/grey";
import { type Fit, Plain } from "../textures/Plain";
import { type PictureName, rimOf, textureOf } from "../textures/pictures";
import { partOf, remoteTexture } from "../textures/remote";
import { Sliced } from "../textures/Sliced";
import { Display, shown } from "./Display";

/** Shows a picture of the game, or one from elsewhere. */
export class Sprite extends Display {
  /** "#RRGGBB", laid over the picture: what is white takes it on. */
  @shown accessor color = "#FFFFFF";
  @shown accessor fit: Fit = "natural";
  @shown accessor grey = false;
  /** A picture from elsewhere is drawn like this one of the game's, and keeps its rim as that does. */
  @shown accessor model: PictureName | undefined;

  #name: PictureName | undefined;
  #texture = Texture.EMPTY;
  #sized = Texture.EMPTY;
  #shape: Plain | Sliced | undefined;
  /** Counts what was asked for, so that nothing late takes the place of something newer. */
  #wish = 0;

  /** A node that has a size already keeps it. */
  override onAdd(): void {
    if (this.node.width > 0) this.fit = "stretch";
    this.refresh();
  }

  /** Nothing while the sprite shows a picture from elsewhere. */
  get picture(): PictureName | undefined {
    return this.#name;
  }

  set picture(name: PictureName | undefined) {
    this.#wish++;
    this.#put(name ? textureOf(name) : Texture.EMPTY, name);
  }

  /**
   * Says whether the picture of this address, which may have yet to be found, or a part of it shows now; when it
   * cannot be had, the sprite stays as it was.
   */
  async setRemote(address: string | Promise<string | undefined>, part?: Box): Promise<boolean> {
    const wish = ++this.#wish;
    const url = typeof address === "string" ? address : await address;
    const found = url && wish === this.#wish ? remoteTexture(url) : undefined;
    const texture = found instanceof Promise ? await found : found;
    if (!texture || wish !== this.#wish || !this.isValid) return false;
    this.#put(part ? partOf(texture, part) : texture);
    return true;
  }

  /** The same, but one of the game's own pictures stands in for what cannot be had. */
  async setRemoteOr(standIn: PictureName | undefined, address: string | Promise<string | undefined>) {
    const shows = this.setRemote(address);
    const wish = this.#wish;
    if (!(await shows) && wish === this.#wish) this.picture = standIn;
  }

  refresh(): void {
    const { node, color, grey } = this;
    const texture = this.#texture;
    if (this.fit === "natural") this.#giveSize(texture);
    const { view } = this.#shapeFor(texture);
    view.texture = grey ? greyTexture(texture) : texture;
    view.tint = grey ? greyTone(color) : color;
    node.fitPicture();
  }

  #put(texture: Texture, name?: PictureName): void {
    if (!this.isValid) return;
    this.#name = name;
    this.#texture = texture;
    this.refresh();
  }

  /** Once for each picture, so that the node may be given another size afterwards. */
  #giveSize(texture: Texture): void {
    if (texture === this.#sized || texture === Texture.EMPTY) return;
    this.#sized = texture;
    this.node.setSize(texture.width, texture.height);
  }

  #shapeFor(texture: Texture): Plain | Sliced {
    const model = this.#name ?? this.model;
    const rim = model && rimOf(model);
    const Shape = rim ? Sliced : Plain;
    const shape = this.#shape instanceof Shape ? this.#shape : new Shape(this);
    if (rim && shape instanceof Sliced) shape.cut(rim, texture.width / textureOf(model).width);
    if (shape !== this.#shape) this.show(shape);
    this.#shape = shape;
    return shape;
  }
}

type SpriteOptions = Partial<Pick<Sprite, "color" | "fit" | "grey" | "model">>;

/** A picture fills its box; elsewhere the node takes its size. */
export function sprite(name: string, picture: PictureName | undefined, ...rest: Rest<SpriteOptions>): Node {
  return make<SpriteOptions>(name, rest, (node, options, { fill }) => {
    node.add(Sprite, { ...(fill && { fit: "stretch" }), ...options, picture });
  });
}

import { Container } from "pixi.js";
import type { Point } from "./space";

/** What a node shows: a PixiJS object that is laid into the node's box. */
export interface Picture {
  readonly view: Container;
  /** Fits the view to the node's size and anchor, and gives the scale that the view takes for it. */
  fit(): Point;
}

const RADIANS = Math.PI / 180;
const NATURAL: Point = { x: 1, y: 1 };

/**
 * How a node stands on the screen. Counts y upwards and from the parent's anchor, which is PixiJS's origin of
 * the parent with y turned over.
 */
export abstract class Figure {
  #view = new Container();
  #wrapped = false;
  #picture: Picture | undefined;
  #fit = NATURAL;

  #x = 0;
  #y = 0;
  #scaleX = 1;
  #scaleY = 1;
  #zoom = 1;
  #angle = 0;
  #opacity = 255;
  #visible = true;
  #width = 0;
  #height = 0;
  #anchorX = 0.5;
  #anchorY = 0.5;

  /**
   * What PixiJS draws: the picture itself, or a container once one is needed. It may change, so masks, filters
   * and drawings go to `container`.
   */
  get view(): Container {
    return this.#view;
  }

  /** Holds the picture, then what components add, then the children's views. */
  get container(): Container {
    if (this.#wrapped) return this.#view;
    this.#wrapped = true;
    const picture = this.#picture?.view;
    if (picture) {
      this.#replaceView(new Container());
      this.#view.addChildAt(stand(picture), 0);
      this.fitPicture();
    }
    return this.#view;
  }

  get picture(): Picture | undefined {
    return this.#picture;
  }

  set picture(picture: Picture | undefined) {
    const old = this.#picture;
    this.#picture = picture;
    if (this.#wrapped) {
      old?.view.removeFromParent();
      if (picture) this.#view.addChildAt(picture.view, 0);
    } else {
      this.#replaceView(picture?.view ?? new Container());
    }
    this.fitPicture();
  }

  /** To be called when the picture has changed by itself; changes of the node's size call it already. */
  fitPicture(): void {
    this.#fit = this.#picture?.fit() ?? NATURAL;
    if (this.#wrapped) this.#picture?.view.scale.set(this.#fit.x, this.#fit.y);
    this.#scaleView();
  }

  get x(): number {
    return this.#x;
  }

  set x(x: number) {
    this.#x = x;
    this.#view.position.x = x;
  }

  get y(): number {
    return this.#y;
  }

  set y(y: number) {
    this.#y = y;
    this.#view.position.y = -y;
  }

  setPosition(x: number, y: number): void {
    this.#x = x;
    this.#y = y;
    this.#view.position.set(x, -y);
  }

  get scaleX(): number {
    return this.#scaleX;
  }

  set scaleX(scale: number) {
    this.#scaleX = scale;
    this.#scaleView();
  }

  get scaleY(): number {
    return this.#scaleY;
  }

  set scaleY(scale: number) {
    this.#scaleY = scale;
    this.#scaleView();
  }

  get scale(): number {
    return this.#scaleX;
  }

  /** Sets both directions. */
  set scale(scale: number) {
    this.#scaleX = scale;
    this.#scaleY = scale;
    this.#scaleView();
  }

  get zoom(): number {
    return this.#zoom;
  }

  /** Scales what is drawn and nothing else: a pressed button gives way and keeps its scale and its box. */
  set zoom(zoom: number) {
    this.#zoom = zoom;
    this.#scaleView();
  }

  get angle(): number {
    return this.#angle;
  }

  /** Degrees, counter-clockwise. */
  set angle(degrees: number) {
    this.#angle = degrees;
    this.#view.rotation = -degrees * RADIANS;
  }

  get opacity(): number {
    return this.#opacity;
  }

  /** 0 to 255, for all that stands on this node as well. */
  set opacity(opacity: number) {
    this.#opacity = opacity;
    this.#view.alpha = opacity / 255;
  }

  get width(): number {
    return this.#width;
  }

  set width(width: number) {
    this.setSize(width, this.#height);
  }

  get height(): number {
    return this.#height;
  }

  set height(height: number) {
    this.setSize(this.#width, height);
  }

  setSize(width: number, height: number): void {
    const growth = { width: width - this.#width, height: height - this.#height };
    if (growth.width === 0 && growth.height === 0) return;
    this.#width = width;
    this.#height = height;
    this.fitPicture();
    this.grown(growth.width, growth.height);
  }

  get anchorX(): number {
    return this.#anchorX;
  }

  set anchorX(x: number) {
    this.setAnchor(x, this.#anchorY);
  }

  get anchorY(): number {
    return this.#anchorY;
  }

  set anchorY(y: number) {
    this.setAnchor(this.#anchorX, y);
  }

  /** The point of the box, in parts of its size from the lower left corner, that stands at the position. */
  setAnchor(x: number, y: number): void {
    this.#anchorX = x;
    this.#anchorY = y;
    this.fitPicture();
  }

  /** From this figure's space to its parent's. */
  protected outward({ x, y }: Point): Point {
    const sin = Math.sin(this.#angle * RADIANS);
    const cos = Math.cos(this.#angle * RADIANS);
    const scaledX = x * this.#scaleX;
    const scaledY = y * this.#scaleY;
    return { x: this.#x + scaledX * cos - scaledY * sin, y: this.#y + scaledX * sin + scaledY * cos };
  }

  /** From the parent's space to this figure's. */
  protected inward({ x, y }: Point): Point {
    const sin = Math.sin(this.#angle * RADIANS);
    const cos = Math.cos(this.#angle * RADIANS);
    const movedX = x - this.#x;
    const movedY = y - this.#y;
    return {
      x: (movedX * cos + movedY * sin) / this.#scaleX,
      y: (movedY * cos - movedX * sin) / this.#scaleY,
    };
  }

  /** The size has changed by this much. */
  protected abstract grown(width: number, height: number): void;

  protected set visible(on: boolean) {
    this.#visible = on;
    this.#view.visible = on;
  }

  /** Lets go of what PixiJS holds; later changes go nowhere. */
  protected release(): void {
    this.#picture?.view.destroy();
    this.#picture = undefined;
    this.#view = new Container();
  }

  #scaleView(): void {
    const fit = this.#wrapped ? NATURAL : this.#fit;
    this.#view.scale.set(this.#scaleX * fit.x * this.#zoom, this.#scaleY * fit.y * this.#zoom);
  }

  /** Puts another view into the place of the present one. */
  #replaceView(view: Container): void {
    const old = this.#view;
    const { parent } = old;
    const index = parent?.getChildIndex(old) ?? 0;
    old.removeFromParent();
    parent?.addChildAt(view, index);
    this.#view = view;
    view.position.set(this.#x, -this.#y);
    view.rotation = -this.#angle * RADIANS;
    view.alpha = this.#opacity / 255;
    view.visible = this.#visible;
  }
}

/** A picture in a container leaves place, turn and opacity to it. */
function stand(picture: Container): Container {
  picture.position.set(0, 0);
  picture.rotation = 0;
  picture.alpha = 1;
  picture.visible = true;
  return picture;
}

import type { EditBox } from "../controls/EditBox";
import type { Label } from "../display/Label";
import type { Node } from "../Node";
import type { Point, Size } from "../space";
import type { Image } from "../textures/LateSource";
import type { Viewport } from "../viewport";

/** What the engine needs of the machine that it runs on. */
export interface Device {
  /** The window that the game has for itself, in the pixels in which pointers are told. */
  readonly window: Size;
  /** How many of the screen's own pixels make one of the window's. */
  readonly pixelRatio: number;
  /** The whole screen, in its own pixels. */
  readonly screen: Size;
  /** How much of the window's upper right corner the device needs for a button of its own. */
  readonly corner: Size;
  /** Whether an upright window means that the player holds the game by its side. */
  readonly isHandheld: boolean;
  /** What shows around the game, as a colour of CSS. */
  readonly background: string;

  openCanvas(): HTMLCanvasElement;
  /** Lays the canvas into its window. */
  place(viewport: Viewport): void;
  /** Takes away what the player was shown until now: the game has been drawn. */
  unveil(): void;
  /** Ends with the function that it returns. */
  watch(heard: (event: WindowEvent) => void): () => void;
  hearPointers(pointers: Pointers): void;

  /** Milliseconds since whenever. */
  now(): number;
  /** Calls once, when the screen wants its next frame. */
  onFrame(draw: () => void): void;

  /** Fetches a picture and makes it ready to be drawn, whatever its address looks like. */
  loadPicture(url: string): Promise<Image>;
  /** Fetches a picture so large that to decode it within a frame would halt the game. */
  loadLargePicture(url: string): Promise<LargePicture>;

  /** Gives nothing where there is no sound. `touched` is called whenever the player does what may let it begin. */
  openSound(touched: () => void): AudioContext | undefined;
  loadClip(url: string, context: AudioContext): Promise<AudioBuffer>;

  /** Lets the player write into a box, whose text this label shows. Gives nothing where nobody writes, as in tests. */
  openField(box: EditBox, label: Label): Field | undefined;

  /** Ends the game for good, as far as the device lets it. */
  end(): void;
  restart(): void;
}

/** What happens to the window. */
export type WindowEvent = "resized" | "orientation" | "fullscreen" | "shown" | "hidden";

/** Hears of fingers and the mouse, at places in the window. */
export interface Pointers {
  down(x: number, y: number, id: number): void;
  move(x: number, y: number, id: number): void;
  up(id: number): void;
  cancel(id: number): void;
  /** y upwards. */
  wheel(x: number, y: number, by: Point): void;
}

export interface LargePicture {
  image: Image;
  /** What the graphics card is given, where that can be made ready beside the game. */
  pixels?: ImageBitmap;
}

/** Where the player writes, while he does. It tells its edit box of all that he does. */
export interface Field {
  /** With what an input method still offers. */
  value: string;
  /** Whether it shows the text in the label's place. */
  readonly hidesLabel: boolean;
  /** Lies over a node, however that is scaled or turned. */
  cover(node: Node): void;
  /** Makes an input method write what it offers. */
  settle(): void;
  remove(): void;
}

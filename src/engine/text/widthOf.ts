import { DOMAdapter, type ICanvasRenderingContext2D } from "pixi.js";
import { fontOf, type Look } from "./fonts";

/** Breaking lines asks for every character; their widths are worth remembering, those of whole texts are not. */
const SHORT = 2;
const known = new Map<string, Map<string, number>>();
let ruler: ICanvasRenderingContext2D | undefined;

export function widthOf(run: Look & { text: string }): number {
  if (!run.text) return 0;
  const font = fontOf(run);
  if (run.text.length > SHORT) return measure(run.text, font);
  const widths = known.get(font) ?? new Map<string, number>();
  known.set(font, widths);
  const width = widths.get(run.text) ?? measure(run.text, font);
  widths.set(run.text, width);
  return width;
}

function measure(text: string, font: string): number {
  ruler ??= DOMAdapter.get().createCanvas(1, 1).getContext("2d")!;
  ruler.font = font;
  return ruler.measureText(text).width;
}

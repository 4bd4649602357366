import type { ICanvasRenderingContext2D } from "pixi.js";
import type { Box } from "../space";
import { fontOf, type Look } from "./fonts";
import { breakLines, type Span } from "./lines";
import { widthOf } from "./widthOf";

/** A stretch of text in one look. */
export interface Run extends Look {
  text: string;
}

export interface Outline {
  color: string;
  /** Of the whole line; the letters cover its inner half. */
  width: number;
}

export type Align = "left" | "center" | "right";

export interface Setting {
  align: Align;
  /** From line to line; by the size of the letters unless given. */
  lineHeight?: number;
  /** More room between the letters. */
  tracking?: number;
  outline?: Outline;
  /** Longer lines are broken. */
  room?: number;
}

interface Piece extends Run {
  width: number;
}

interface Line {
  pieces: Piece[];
  width: number;
  height: number;
  fontSize: number;
}

/** The share of the free room that lies before what is aligned. */
export const BEFORE = { left: 0, center: 0.5, right: 1, top: 0, middle: 0.5, bottom: 1 } as const;

/** In parts of the font size. */
const LINE_HEIGHT = 1.25;
export const MIDDLE = 0.375;
const UNDERLINE_DROP = 0.12;
const UNDERLINE_WIDTH = 0.06;
const OVERHANG = 0.2;

/** For rounding errors in sums of widths. */
const TOLERANCE = 0.5;

/** Text set in lines, which knows its size and paints itself. */
export class TextBlock {
  /** 0 when there is nothing to read. */
  readonly width: number;
  readonly height: number;
  /** Letters and outline may reach this far beyond the block. */
  readonly margin: number;
  readonly #lines: Line[];

  constructor(
    runs: readonly Run[],
    private readonly setting: Setting,
  ) {
    this.#lines = setLines(runs, setting);
    const rim = setting.outline?.width ?? 0;
    const widest = Math.max(...this.#lines.map((line) => line.width));
    this.width = widest && widest + rim;
    this.height = sum(this.#lines, (line) => line.height);
    this.margin = Math.ceil(rim / 2 + OVERHANG * Math.max(...this.#lines.map((line) => line.fontSize)));
  }

  get lineCount(): number {
    return this.#lines.length;
  }

  /** Without the free room above the first line and below the last. */
  get ink(): Box {
    const free = ({ height, fontSize }: Line) => Math.max(0, height - fontSize) / 2;
    const top = free(this.#lines[0]!);
    return { x: 0, y: top, width: this.width, height: this.height - top - free(this.#lines.at(-1)!) };
  }

  /** The size of its smallest letters. */
  get smallest(): number {
    return Math.min(...this.#lines.flatMap(({ pieces }) => pieces.map(({ fontSize }) => fontSize)));
  }

  /** The block's top left corner is the context's origin. */
  paint(context: ICanvasRenderingContext2D): void {
    const { align, outline } = this.setting;
    const rim = outline?.width ?? 0;
    let top = 0;
    for (const line of this.#lines) {
      const left = rim / 2 + (this.width - rim - line.width) * BEFORE[align];
      const foot = top + line.height / 2 + MIDDLE * line.fontSize;
      if (outline) stroke(context, line, left, foot, outline);
      fill(context, line, left, foot);
      top += line.height;
    }
  }
}

function setLines(
  runs: readonly Run[],
  { room = Infinity, outline, tracking = 0, lineHeight }: Setting,
): Line[] {
  const text = runs.map((run) => run.text).join("");
  const parts = tracking ? runs.flatMap(letters) : runs;
  const measure = (run: Run) => widthOf(run) + tracking;
  const spans = breakLines(text, room - (outline?.width ?? 0) + TOLERANCE, (span) =>
    sum(cut(parts, span), measure),
  );
  return spans.map((span) => {
    const pieces = cut(parts, span).map((run) => ({ ...run, width: measure(run) }));
    const fontSize = Math.max(...(pieces.length > 0 ? pieces : runs).map((run) => run.fontSize));
    const width = Math.max(0, sum(pieces, (piece) => piece.width) - tracking);
    return { pieces, width, fontSize, height: lineHeight || LINE_HEIGHT * fontSize };
  });
}

function letters(run: Run): Run[] {
  return Array.from(run.text, (text) => ({ ...run, text }));
}

/** The runs that a part of their joined text is made of. */
function cut(runs: readonly Run[], [start, end]: Span): Run[] {
  const parts: Run[] = [];
  let at = 0;
  for (const run of runs) {
    const text = run.text.slice(Math.max(0, start - at), Math.max(0, end - at));
    if (text) parts.push({ ...run, text });
    at += run.text.length;
  }
  return parts;
}

/** All of a line before the first letter is filled, which the next one's outline would cover. */
function stroke(
  context: ICanvasRenderingContext2D,
  line: Line,
  left: number,
  foot: number,
  outline: Outline,
): void {
  context.strokeStyle = outline.color;
  context.lineWidth = outline.width;
  context.lineJoin = "round";
  let x = left;
  for (const piece of line.pieces) {
    context.font = fontOf(piece);
    context.strokeText(piece.text, x, foot);
    x += piece.width;
  }
}

function fill(context: ICanvasRenderingContext2D, line: Line, left: number, foot: number): void {
  let x = left;
  for (const piece of line.pieces) {
    const { text, color, fontSize, underline, width } = piece;
    context.fillStyle = color;
    context.font = fontOf(piece);
    context.fillText(text, x, foot);
    if (underline) context.fillRect(x, foot + UNDERLINE_DROP * fontSize, width, UNDERLINE_WIDTH * fontSize);
    x += width;
  }
}

function sum<T>(list: readonly T[], value: (item: T) => number): number {
  return list.reduce((total, item) => total + value(item), 0);
}

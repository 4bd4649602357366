/*
 * Checks `printOf` on small canvases drawn here, where the same five letters are once written and
 * once left out. Only the difference between the two photos counts as text, so both have the same
 * ground and cover.
 */
import { createCanvas } from "@napi-rs/canvas";
import { expect, test } from "vitest";
import { type Photo, printOf } from "./contrast";

const SIZE = 26;
const TEXT = "江淮小王子";
const BOX = { x: 10, y: 10, width: TEXT.length * SIZE, height: SIZE };

interface Look {
  /** One colour, or two that meet in the middle of the text. */
  ground: string[];
  ink: string;
  outline?: string;
  /** Lies over so many letters. */
  cover?: number;
}

/** A photo's rows begin below, those of a canvas above. */
function photo({ ground, ink, outline, cover = 0 }: Look, isWritten: boolean): Photo {
  const [width, height] = [BOX.width + 20, BOX.height + 20];
  const context = createCanvas(width, height).getContext("2d");
  // Flips the rows to run from below. The margin is 10 on each side, so `BOX` fits the flipped
  // photo too: rows 10 to 36 of 46.
  context.setTransform(1, 0, 0, -1, 0, height);
  for (const [i, color] of ground.entries()) {
    context.fillStyle = color;
    context.fillRect((i * width) / ground.length, 0, width, height);
  }
  context.font = `bold ${SIZE}px sans-serif`;
  context.lineWidth = 4;
  const foot = BOX.y + 0.875 * SIZE;
  if (isWritten && outline) {
    context.strokeStyle = outline;
    context.strokeText(TEXT, BOX.x, foot);
  }
  context.fillStyle = ink;
  if (isWritten) context.fillText(TEXT, BOX.x, foot);
  context.fillRect(BOX.x, BOX.y, cover * SIZE, SIZE);
  return { width, height, pixels: context.getImageData(0, 0, width, height).data };
}

const print = (look: Look) => printOf(BOX, SIZE, { full: photo(look, true), bare: photo(look, false) });

// In the last case half of the parts lie on cream, so the one a quarter up the sorted list is
// pale: 1.1, not 2.6.
test.each<[what: string, look: Look, contrast: number]>([
  ["black on white", { ground: ["#FFFFFF"], ink: "#000000" }, 21],
  ["white on jade", { ground: ["#2FB57F"], ink: "#FFFFFF" }, 2.6],
  ["white on jade, with an outline", { ground: ["#2FB57F"], ink: "#FFFFFF", outline: "#0A4A3C" }, 10],
  ["white, half of it on cream", { ground: ["#2FB57F", "#FFF3D0"], ink: "#FFFFFF" }, 1.1],
])("%s", (_, look, contrast) => {
  expect(print(look).contrast).toBeCloseTo(contrast, 0);
});

// `divide` makes 20 parts of 13 by 13; a cover over three of the five letters leaves 8 of them
// changed, which is 0.4.
test("a text tells its colours, and how many of its letters show", () => {
  const look = { ground: ["#FFFFFF"], ink: "#C4301F" };
  expect(print(look)).toMatchObject({ colors: ["#c4301f", "#ffffff"], seen: 1 });
  expect(print({ ...look, cover: 3 }).seen).toBeCloseTo(0.4);
  expect(print({ ...look, cover: 5 }).seen).toBe(0);
});

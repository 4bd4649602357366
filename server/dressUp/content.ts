/*
 * Holds the catalogue of what can be worn or chosen, as plain data built with a few helpers for
 * drawings. The pages look up a category in the map and then an id in its list, and both become
 * parts of the paths, so an entry here is all that a new thing needs. A drawing in numbered parts
 * gets one picture for each: part 2 of the cards 3001, the hearts, is "card/3001-2.png". Only one
 * digit is read there, so parts must stay within 0 to 9.
 */
import type { Drawing } from "../http/drawings";
import type { Starry } from "./figures";

/**
 * The fields decide how a thing is listed, and a figure goes before the form of the drawing: 1002
 * is listed as "dragonBones", 1003 as "png" and 3001 as "multi-png". A "mixed" thing needs a
 * single drawing, because its entry names a picture without a part, "2002.png".
 */
export interface Thing {
  /**
   * Must be unique within its category, since the first match is served. It is also the name of
   * the thing's files.
   */
  id: number;
  /**
   * Sent in the list, except for a "dragonBones" or "spine" figure, whose entry carries the id as
   * its name.
   */
  name: string;
  /** One drawing, or several by the numbers under which the client knows them. */
  drawing: Drawing | Record<number, Drawing>;
  /** Makes its one drawing move, as a file of this kind; "mixed" is the drawing, and a figure of DragonBones over it. */
  figure?: Starry & { kind: "dragonBones" | "spine" | "mixed" };
}

/** The green felt in other colours. */
const felt = (...colours: [string, string, string, string]): Drawing => ({
  art: "table/felt-jade",
  colours: { "#3FA582": colours[0], "#23805F": colours[1], "#0F4F40": colours[2], "#C9F5DD": colours[3] },
});

/**
 * A head frame that stands still: without a figure it is listed as one picture.
 */
const frame = (id: number, name: string, art: string): Thing => ({ id, name, drawing: { art } });

/**
 * From the colours of the joker drawings to those of a set. The faces don't pass through it; they
 * have art of their own.
 */
const LILAC = { "#FFFFFF": "#FFFCFF", "#FFFDF8": "#FBF3FF", "#F3EADA": "#EADAFA", "#8A7B62": "#6C3CB0" };
/**
 * Has the same four keys as the lilac one, because both recolour the same two jokers.
 */
const PAPER = { "#FFFFFF": "#FFF8E6", "#FFFDF8": "#FFF1CF", "#F3EADA": "#F2D9A0", "#8A7B62": "#B8862F" };
/**
 * Keeps the art and colours of the face but replaces whatever it had in `over`. The box is x, y,
 * width and height: the suit ends at 109 and 146, within a face of 119 by 158 such as that of
 * 3002.
 */
const withSuit = (face: Drawing, suit: string): Drawing => ({
  ...face,
  over: [{ art: `cards/suit-${suit}`, box: [45, 82, 64, 64] }],
});

/** A whole set of cards: one face for all of them, and jokers in its colours. */
const deck = (face: Drawing, colours: Record<string, string>): Record<number, Drawing> => ({
  0: face,
  1: withSuit(face, "spade"),
  2: withSuit(face, "heart"),
  3: withSuit(face, "diamond"),
  4: withSuit(face, "club"),
  5: { art: "cards/joker-red", colours },
  6: { art: "cards/joker-black", colours },
});

/** What can be worn or chosen, by category. */
export const wardrobe = new Map<string, Thing[]>([
  [
    "gamebg",
    [
      { id: 1, name: "翡翠", drawing: { art: "table/felt-jade" } },
      { id: 2, name: "湖蓝", drawing: { art: "table/felt-blue" } },
      { id: 3, name: "紫檀", drawing: felt("#9A72B8", "#6A4790", "#3A2357", "#EAD8FF") },
      { id: 4, name: "朱砂", drawing: felt("#C2705C", "#95443A", "#551F1C", "#FFE0D2") },
    ],
  ],
  [
    "head",
    [
      { id: 1001, name: "鎏金", drawing: { art: "heads/frame-gold" } },
      {
        id: 1002,
        name: "星夜",
        drawing: { art: "sent/frame-night" },
        figure: {
          ...{ kind: "dragonBones", art: "sent/frame-night", width: 148, height: 148, base: "breathes" },
          stars: [
            [-60, 48],
            [22, 66],
            [66, 10],
            [-30, -66],
          ],
        },
      },
      frame(1003, "寒梅", "sent/frame-plum"),
      frame(1004, "幽兰", "sent/frame-orchid"),
      frame(1005, "翠竹", "sent/frame-bamboo"),
      frame(1006, "金菊", "sent/frame-mum"),
      frame(1007, "马年", "dress/frame-horse"),
      frame(1030, "月卡", "dress/frame-month"),
    ],
  ],
  [
    "chat",
    [
      {
        id: 2001,
        name: "云纹",
        drawing: { art: "panels/bubble", colours: { "#FFF1D2": "#CDEBFF", "#8E5A24": "#1D6FB8" } },
      },
      {
        id: 2002,
        name: "星夜",
        drawing: { art: "sent/bubble-night" },
        figure: {
          ...{ kind: "mixed", art: "sent/bubble-night", width: 96, height: 84, base: "elsewhere" },
          stars: [
            [-18, 33],
            [28, 33],
            [42, -14],
          ],
        },
      },
      { id: 2030, name: "月卡", drawing: { art: "dress/bubble-month" } },
      { id: 2007, name: "马年", drawing: { art: "dress/bubble-horse" } },
    ],
  ],
  [
    "card",
    [
      {
        id: 3001,
        name: "花笺",
        drawing: deck({ art: "sent/face-flower" }, PAPER),
      },
      {
        id: 3002,
        name: "星夜",
        drawing: withSuit({ art: "sent/face-night" }, "spade"),
        figure: {
          ...{ kind: "spine", art: "sent/face-night", width: 119, height: 158, base: "rests" },
          stars: [
            [-40, -50],
            [-10, -30],
            [18, -64],
          ],
        },
      },
      { id: 3030, name: "月卡", drawing: deck({ art: "dress/face-month" }, LILAC) },
    ],
  ],
  [
    "clock",
    [
      {
        id: 4001,
        name: "青玉",
        drawing: {
          1: {
            art: "table/clock",
            colours: { "#FFE58B": "#B6F2D0", "#EF951F": "#2FB57F", "#84410A": "#0A4A3C" },
          },
          2: { art: "table/clock-alert" },
        },
      },
      {
        id: 4002,
        name: "星夜",
        drawing: { art: "sent/clock-night" },
        figure: {
          ...{ kind: "spine", art: "sent/clock-night", width: 96, height: 104, base: "sways" },
          stars: [
            [-36, 30],
            [38, 2],
            [-20, -38],
          ],
        },
      },
      {
        id: 4007,
        name: "马年",
        drawing: { 1: { art: "dress/clock-horse" }, 2: { art: "table/clock-alert" } },
      },
      {
        id: 4030,
        name: "月卡",
        drawing: { 1: { art: "dress/clock-month" }, 2: { art: "table/clock-alert" } },
      },
    ],
  ],
]);

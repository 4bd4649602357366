/*
 * Links states of the game to the pictures that stand for them, and builds four sprites that share
 * one point. The sprites start inactive, so a mark shows once other code switches it on.
 */
import { type PictureName, sprite } from "../../engine";
import { EDoubling, EGameState } from "../../wire/table";

/**
 * A state without an entry gives undefined, so a reader must allow for no mark.
 */
export const TRIBUTE_MARKS: Partial<Record<number, PictureName>> = {
  [EGameState.eTribute]: "table/mark-tribute",
  [EGameState.eHuangong]: "table/mark-return",
};
export const DOUBLE_MARKS: Partial<Record<number, PictureName>> = {
  [EDoubling.eOpen]: "table/mark-doubling",
  [EDoubling.eDoubled]: "table/mark-double",
  [EDoubling.eDeclined]: "table/mark-no-double",
};

/** What a seat says of its player in the place where his cards lie. */
export const seatMarks = (at: readonly [x: number, y: number] = [0, 0]) => [
  sprite("flag_pass", "table/mark-pass", { at, active: false }),
  sprite("flag_ready", "table/mark-ready", { at, active: false }),
  sprite("flag_jingonging", "table/mark-tribute", { at, active: false }),
  sprite("flag_double", "table/mark-double", { at, active: false }),
];

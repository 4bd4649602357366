/*
 * Checks that an Index finds a value by its latest keys only, and that `undoable` takes back each
 * `enter` and `drop` when the action throws.
 */
import { expect, test } from "vitest";
import { Index } from "./Index";
import { undoable } from "./undo";

test("finds things by the keys that they have now, or had before what has failed", () => {
  const index = new Index<string, string>();
  index.enter("room 1", ["Li", "Wang"]);
  const fail = () => {
    index.enter("room 1", ["Wang", "Zhao"]);
    index.enter("room 2", ["Li"]);
    index.drop("room 1");
    throw new Error("No");
  };
  expect(() => undoable(fail, () => {})).toThrow("No");
  const found = () => ["Li", "Wang", "Zhao"].map((key) => index.find(key));
  expect(found()).toEqual([["room 1"], ["room 1"], []]);
  // Outside `undoable`, `onFailure` notes nothing, so this change stays.
  index.enter("room 1", ["Wang", "Zhao"]);
  expect(found()).toEqual([[], ["room 1"], ["room 1"]]);
});

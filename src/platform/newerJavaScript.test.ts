/*
 * Calls each replacement in ofArrays and the built-in method of the same name on one array, and
 * expects equal answers and an array left as it was. The check for own names is tried through
 * Object.hasOwn itself.
 */
import { expect, test, vi } from "vitest";
import { ofArrays, ofObjects } from "./newerJavaScript";

const ITEMS = [3, 10, 2, 10];

test.each<[name: keyof typeof ofArrays, argument?: unknown]>([
  ["at", 0],
  ["at", -1],
  ["at", 9],
  ["at", -9],
  ["findLast", (item: number) => item > 2],
  ["findLast", Number.isNaN],
  ["findLastIndex", (item: number) => item < 10],
  ["findLastIndex", Number.isNaN],
  ["toReversed"],
  ["toSorted"],
  ["toSorted", (a: number, b: number) => a - b],
])("%s(%s) answers on an old phone as on a new one", (name, argument) => {
  // Both calls share this copy, so a method that sorted or reversed in place would make it differ
  // from ITEMS.
  const items = [...ITEMS];
  const answers = [ofArrays[name], items[name]].map((method) => Reflect.apply(method, items, [argument]));
  expect(answers[0]).toEqual(answers[1]);
  expect(items).toEqual(ITEMS);
});

test("an object's own names are told from others, without asking the phone", () => {
  vi.spyOn(Object, "hasOwn").mockImplementation(ofObjects.hasOwn);
  expect(["own", "toString"].map((name) => Object.hasOwn({ own: undefined }, name))).toEqual([true, false]);
});

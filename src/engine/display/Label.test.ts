/*
 * Checks how a Label and its node settle their size between them: free text sizes the node,
 * wrapped text sets only its height, and shrinking text leaves the box as it is.
 */
import { expect, test } from "vitest";
import { Node } from "../Node";
import { Label, label } from "./Label";

test("a node takes its text's size at once, on the stage or not", () => {
  const { node } = new Node().add(Label, { fontSize: 30, text: "江淮小王子" });
  expect(node.width).toBeCloseTo(150, 0);
  expect(node.height).toBe(37.5);
  node.get(Label)!.text = "";
  expect(node.width).toBe(0);
  expect(node.height).toBe(37.5);
});

test("wrapped text keeps the width and grows downwards", () => {
  const node = label("rules", "春眠不觉晓处处闻啼鸟", {
    box: [0, 0, 130, 10],
    fontSize: 26,
    lineHeight: 40,
    overflow: "wrap",
  });
  expect([node.width, node.height]).toEqual([130, 80]);
  // Ten letters of 26 take 260, so a width of 130 gives two lines of 40 and 260 gives one. The new
  // width is noticed without a call to `refresh`.
  node.width = 260;
  expect([node.width, node.height]).toEqual([260, 40]);
});

test("text in a box shrinks until it fits, on as many lines as there is room for", () => {
  const name = label("name", "江淮小王子的大掌柜", { box: [0, 0, 120, 32], fontSize: 26 }).get(Label)!;
  expect([name.node.width, name.node.height]).toEqual([120, 32]);
  expect(name.view.width).toBeLessThan(140);
});

test("a text of a dead node may still be set", () => {
  const text = new Node().add(Label, { text: "12" });
  text.node.destroy();
  // `shown` still stores the value but skips `refresh` once the label is no longer valid.
  text.text = "11";
  text.fontSize = 20;
  text.node.setSize(10, 10);
});

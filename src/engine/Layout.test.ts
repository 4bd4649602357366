/*
 * Checks where Layout puts children and how large it makes their node, with boxes measured from
 * the upper left corner. A Layout arranges at once when it is added to a node on the stage; later
 * changes are read after clock.advance, as in the last two tests.
 */
import { expect, test } from "vitest";
import { clock, Layout, Node, stage } from "./index";

/**
 * Needs children anchored at their centre and a parent anchored at its upper left corner, as
 * `list` makes it; y is turned over to count downwards.
 */
function boxes(node: Node): number[][] {
  return node.children.map(({ x, y, width, height }) => [x - width / 2, -y - height / 2]);
}

function list(values: Partial<Layout>, ...sizes: number[]): Node {
  const node = stage.addChild(new Node());
  node.setAnchor(0, 1);
  node.setSize(100, 100);
  for (const size of sizes) node.addChild(new Node()).setSize(size, size);
  node.add(Layout, values);
  return node;
}

test.each<{ values: Partial<Layout>; places: number[][]; size: number[] }>([
  {
    values: { type: "row", spacingX: 5 },
    places: [
      [0, -5],
      [15, -10],
      [40, -5],
    ],
    size: [50, 100],
  },
  {
    values: { type: "column", padding: 2 },
    places: [
      [-5, 2],
      [-10, 12],
      [-5, 32],
    ],
    size: [100, 44],
  },
  {
    values: { type: "grid", columns: 2 },
    places: [
      [0, 5],
      [10, 0],
      [0, 20],
    ],
    size: [30, 30],
  },
])("a $values.type puts its children in line and takes their size", ({ values, places, size }) => {
  // In the grid the first line is 20 high, so its child of 10 is centred at top 5; the second line
  // starts at 20, and the whole is 30 by 30.
  const node = list({ ...values, resize: true }, 10, 20, 10);
  expect(boxes(node)).toEqual(places);
  expect([node.width, node.height]).toEqual(size);
});

test("a grid without columns fills its width", () => {
  // (100 + 10) / (30 + 10) = 2.75, so two fit in a line.
  expect(boxes(list({ type: "grid", spacingX: 10 }, 30, 30, 30))).toEqual([
    [0, 0],
    [40, 0],
    [0, 30],
  ]);
});

test("before the next frame is drawn, a row closes the gap of a hidden child, and so does what holds the row", () => {
  const outer = list({ type: "column", resize: true });
  const rows = ["first", "second"].map((name) => {
    const row = outer.addChild(new Node(name));
    row.add(Layout, { type: "column", resize: true });
    for (let i = 0; i < 2; i++) row.addChild(new Node()).setSize(10, 10);
    return row;
  });
  clock.advance(0.01);
  expect(outer.height).toBe(40);
  // The first row shrinks from 20 to 10, and the outer column has to follow within the same
  // advance.
  rows[0]!.children[0]!.active = false;
  clock.advance(0.01);
  expect([outer.height, boxes(outer)[1]![1]]).toEqual([30, 10]);
});

test("a column becomes a row as soon as it is told to", () => {
  const node = list({ type: "column" }, 10, 10);
  Object.assign(node.get(Layout)!, { type: "grid", columns: 2, spacingX: 5 });
  clock.advance(0.01);
  expect(boxes(node)).toEqual([
    [0, 0],
    [15, 0],
  ]);
});

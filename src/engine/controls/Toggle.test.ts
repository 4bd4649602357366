/*
 * Taps toggles, alone and in a group, and checks which face shows and who is told. The helpers
 * build a toggle with bare "on" and "off" children and read back which is active.
 */
import { expect, test } from "vitest";
import { Node } from "../Node";
import { stage } from "../stage";
import { press } from "../touch";
import { Toggle } from "./Toggle";
import { ToggleGroup } from "./ToggleGroup";

function addToggle(name: string, parent: Node, x = 0): Toggle {
  const node = parent.addChild(new Node(name));
  node.setSize(100, 60);
  node.setPosition(x, 300);
  // Both faces are added before the component, which on loading switches only those it finds.
  node.addChild(new Node("on"));
  node.addChild(new Node("off"));
  return node.add(Toggle);
}

function shown({ node }: Toggle): string[] {
  return node.children.filter((child) => child.active).map((child) => child.name);
}

test("a toggle turns at each tap and tells its listeners; code turns it in silence", () => {
  const toggle = addToggle("music", stage, 300);
  const told: boolean[] = [];
  toggle.onChange((checked) => told.push(checked));
  expect(shown(toggle)).toEqual(["off"]);
  press(toggle.node);
  expect(shown(toggle)).toEqual(["on"]);
  press(toggle.node);
  // Shows the "on" face but adds nothing to `told`, unlike the two taps.
  toggle.checked = true;
  expect(shown(toggle)).toEqual(["on"]);
  expect(told).toEqual([true, false]);
});

test("a group has one toggle checked, and none only where it may", () => {
  const group = stage.addChild(new Node()).add(ToggleGroup);
  const [one, two] = [100, 300].map((x) => addToggle(`speed${x}`, group.node, x)) as [Toggle, Toggle];
  one.checked = true;
  press(two.node);
  expect([group.chosen, one.checked]).toEqual([two, false]);
  // A tap on the checked toggle is dropped while `allowNone` is false; the same tap unchecks it
  // below.
  press(two.node);
  expect(group.chosen).toBe(two);
  group.allowNone = true;
  press(two.node);
  expect(group.chosen).toBeUndefined();
});

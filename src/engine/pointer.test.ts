import { expect, test } from "vitest";
import { clock } from "./clock";
import { Node } from "./Node";
import { pointers } from "./pointer";
import { stage } from "./stage";
import { fromWindow } from "./viewport";

const PLACE = [400, 300] as const;

function put(name: string, heard: string[]) {
  const node = stage.addChild(new Node(name));
  node.setSize(100, 100);
  const { x, y } = fromWindow(...PLACE);
  node.setPosition(x, y);
  node.on("touchEnd", () => heard.push(name));
  return node;
}

function tap([x, y]: readonly [number, number] = PLACE) {
  pointers.down(x, y, 1);
  pointers.up(1);
}

test("the second of two quick taps meets neither what lay behind the first one's page nor what has come over it", () => {
  const heard: string[] = [];
  clock.advance(1, 1);
  put("below", heard);
  const page = put("page", heard);
  tap();
  tap();
  page.destroy();
  tap();
  expect(heard).toEqual(["page", "page"]);
  clock.advance(0.4, 0.4);
  tap();
  tap();
  expect(heard).toEqual(["page", "page", "below", "below"]);
  put("question", heard);
  tap();
  expect(heard).toHaveLength(4);
  clock.advance(0.4, 0.4);
  tap();
  expect(heard.at(-1)).toBe("question");
});

/*
 * Checks a node's own arithmetic of position, scale, turn and anchor, first against worked numbers
 * and then against the bounds that PixiJS reports for the drawn sprite. Both tests use the same
 * pair of nodes.
 */
import { Sprite, Texture } from "pixi.js";
import { expect, test } from "vitest";
import { Node, type Point } from "./index";

/**
 * Rounds to thousandths; adding 0 turns -0 into 0, which toEqual tells apart.
 */
const rounded = (values: object) =>
  Object.fromEntries(
    Object.entries(values).map(([key, value]) => [key, Math.round(value * 1000) / 1000 + 0]),
  );

/** A turned, mirrored node off its parent's anchor, which itself is scaled. */
function family(): { parent: Node; child: Node } {
  const parent = new Node();
  parent.setSize(200, 100);
  parent.setAnchor(0, 0);
  parent.setPosition(100, 50);
  parent.scale = 2;
  const child = parent.addChild(new Node());
  child.setSize(40, 20);
  child.setAnchor(1, 0);
  child.setPosition(30, 10);
  child.scaleX = -1;
  child.angle = 90;
  return { parent, child };
}

test("points go from space to space, through mirrors, turns and anchors", () => {
  const { child } = family();
  // Mirrored, the box reaches 40 to the right of its anchor; turned, that is upwards, and its height to the left.
  expect(rounded(child.worldBox)).toEqual({ x: 100 + 2 * (30 - 20), y: 50 + 2 * 10, width: 40, height: 80 });
  const point: Point = { x: -7, y: 3 };
  expect(rounded(child.toLocal(child.toWorld(point)))).toEqual(point);
});

test("PixiJS draws where the node says it is", () => {
  const { parent, child } = family();
  const texture = new Texture({ source: Texture.WHITE.source });
  const view = new Sprite(texture);
  const fit = () => {
    view.anchor.set(child.anchorX, 1 - child.anchorY);
    return { x: child.width / texture.width, y: child.height / texture.height };
  };
  child.picture = { view, fit };
  // PixiJS counts y downwards from the upper edge: a box from 70 to 150 has y -150 and height 80
  // there, and -(-150 + 80) gives its lower edge, 70.
  const drawn = () => {
    const { x, y, width, height } = view.getBounds();
    return rounded({ x, y: -(y + height), width, height });
  };
  expect(drawn()).toEqual(rounded(child.worldBox));
  // A child forces a container around the sprite, so the node's scale and the fit now sit on two
  // objects and must still agree.
  child.addChild(new Node());
  expect(child.view).not.toBe(view);
  child.setSize(60, 10);
  parent.angle = -30;
  expect(drawn()).toEqual(rounded(child.worldBox));
});

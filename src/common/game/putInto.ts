import type { Box, Node } from "../../engine";
import type { Field, Seat } from "./tablePlaces";

/** How large a node's own space is drawn. */
function scaleOn(node: Node): number {
  return node.toWorld({ x: 1, y: 0 }).x - node.toWorld({ x: 0, y: 0 }).x;
}

/** Puts a node into a box of the screen, as close to where the box wants things, and smaller only if it must be. */
export function putInto(node: Node, box: Box | Field, scale: number) {
  const size = Math.min(scale, box.width / node.width, box.height / node.height);
  const half = (node.width * size) / 2;
  const near = "near" in box ? box.near : box.x + box.width / 2;
  const middle = Math.min(Math.max(near, box.x + half), box.x + box.width - half);
  putAt(node, middle, box.y + box.height / 2, size);
}

/** Puts a node's anchor at a point of the screen. */
export function putAt(node: Node, x: number, y: number, scale: number) {
  const { parent } = node;
  if (!parent) return;
  const place = parent.toLocal({ x, y });
  node.setPosition(place.x, place.y);
  node.scale = scale / scaleOn(parent);
}

/** Lays a node over a whole box. What is in it counts at the given scale. */
export function putOver(node: Node, { x, y, width, height }: Box, scale: number) {
  putAt(node, x + width / 2, y + height / 2, scale);
  node.setSize(width / scale, height / scale);
}

/** Puts a thing where room was made for exactly it. */
export function putOn(node: Node, { x, y, width, height }: Box) {
  putAt(node, x + width / 2, y + height / 2, height / node.height);
}

/** Puts a player on his seat: his node stands where the middle of his head is. The partner's name is beside it. */
export function seat(player: Node, { x, y, height, scale }: Seat, isPartner: boolean) {
  const [right, down] = isPartner ? [60, 56] : [68, 62];
  putAt(player, x + right * scale, y + height - down * scale, scale);
}

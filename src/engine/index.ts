export { Component } from "./Component";
export { clock, type Timer } from "./clock";
export type { Hold } from "./hold";
export { logError } from "./log";
export { node, owned, type Place, screen, template, use } from "./make";
export { type ComponentType, Node, type NodeEvents, type Touch } from "./Node";
export { type Box, boxAround, boxContains, DESIGN, type Point, type Size, visibleSize } from "./space";
export { stage } from "./stage";

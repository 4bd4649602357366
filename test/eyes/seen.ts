import { Texture } from "pixi.js";
import {
  type Box,
  Boxes,
  Button,
  Digits,
  EditBox,
  Label,
  Mask,
  type Node,
  RichText,
  ScrollView,
  Sprite,
  stage,
} from "../../src/engine";
import { boxAround, overlap } from "../../src/engine/space";
import { rimOf } from "../../src/engine/textures/pictures";
import { area, clip, type Polygon } from "./polygon";

/** Something on the screen, in drawing order. */
export interface Seen {
  node: Node;
  order: number;
  /** What of it shows, in design pixels. */
  shape: Polygon;
  /** Only a part of it lies in its list, which the player can scroll. */
  isScrolled: boolean;
}

export interface SeenText extends Seen {
  text: string;
  /** As it shows, however the nodes around it are scaled. */
  fontSize: number;
  isCut: boolean;
  /** The rank of a card: no panel may hide it, not even altogether. */
  isRank?: boolean;
}

export interface View {
  texts: SeenText[];
  /** What a finger can do something with. */
  targets: Seen[];
  /** What hides all that lies below it: panels, buttons and cards. */
  solids: Seen[];
  /** These and all others. */
  pictures: Seen[];
}

/** What a node lets show of itself and those below it. */
interface Window {
  box: Box;
  /** In which directions the player can bring what is cut off into sight. */
  scrolls: { across: boolean; down: boolean };
  opacity: number;
}

/** Fainter things are not there for the player. */
const FAINT = 0.1;
/** What covers the screen and is at least this opaque ends the search: all below it is background. */
const CURTAIN = 0.4;
const SOLID = 0.8;
const HOLLOW = "table/fire-rim";
const WHOLE_CARD = /^cards\/(face|back|joker)/;
/** By these a player tells his cards apart: the rank, and the upright word of a joker. */
const RANK = /^cards\/rank-/;
const JOKER = /^cards\/joker-/;
const JOKER_WORD = { width: 0.26, height: 0.32 };
const TAGS = /<[^>]+>/g;
/** Cut edges are measured in parts of a pixel. */
const TOLERANCE = 1;

/** All that the player sees and can touch now. */
export function look(root = stage): View {
  let view = newView();
  let order = 0;

  function visit(node: Node, around: Window) {
    if (!node.active) return;
    const window = windowOf(node, around);
    if (window.opacity < FAINT || window.box.width <= 0 || window.box.height <= 0) return;
    order++;
    if (isCurtain(node, window)) view = newView();
    const base = { node, order, isScrolled: false };
    const text = textOf(node) ?? rankOf(node);
    if (text) see(view.texts, { ...base, ...text, shape: text.shape }, window);
    if (isTarget(node)) see(view.targets, { ...base, shape: cornersOf(node) }, window);
    if (node.get(Sprite) && isDrawn(node)) see(view.pictures, { ...base, shape: cornersOf(node) }, window);
    if (isSolid(node, window)) see(view.solids, { ...base, shape: cornersOf(node) }, window);
    for (const child of node.children) visit(child, window);
  }

  visit(root, { box: root.worldBox, scrolls: { across: false, down: false }, opacity: 1 });
  return view;
}

const newView = (): View => ({ texts: [], targets: [], solids: [], pictures: [] });

function windowOf(node: Node, { box, scrolls, opacity }: Window): Window {
  const shown = (opacity * node.opacity) / 255;
  if (!node.get(Mask)?.enabled) return { box, scrolls, opacity: shown };
  const { horizontal = false, vertical = false } = node.parent?.get(ScrollView) ?? {};
  return {
    box: overlap(box, node.worldBox),
    scrolls: { across: scrolls.across || horizontal, down: scrolls.down || vertical },
    opacity: shown,
  };
}

/** What the screen's own edge cuts off stays in the shape, so that it can be blamed. */
function see<T extends Seen>(list: T[], seen: T, { box, scrolls }: Window) {
  const isWhole = box.width >= stage.width && box.height >= stage.height;
  const shape = isWhole ? seen.shape : clip(seen.shape, box);
  if (area(clip(shape, stage.worldBox)) < TOLERANCE) return;
  const isLost = area(seen.shape) - area(shape) > TOLERANCE * Math.sqrt(area(seen.shape));
  const isLostForGood = isLost && isBeyond(boxAround(seen.shape), boxAround(shape), scrolls);
  const cut = "isCut" in seen && { isCut: seen.isCut || isLostForGood };
  list.push({ ...seen, ...cut, shape, isScrolled: isLost && (scrolls.across || scrolls.down) });
}

/** Whether more than this part of a box can't be scrolled to. */
const isBeyond = (whole: Box, part: Box, { across, down }: Window["scrolls"]) =>
  (!across && whole.width - part.width > TOLERANCE) || (!down && whole.height - part.height > TOLERANCE);

function isCurtain(node: Node, { opacity }: Window): boolean {
  const { x, y, width, height } = node.worldBox;
  const covers =
    x <= TOLERANCE &&
    y <= TOLERANCE &&
    x + width >= stage.width - TOLERANCE &&
    y + height >= stage.height - TOLERANCE;
  const isFilled = hasPicture(node) || !!node.get(Boxes);
  return covers && opacity >= CURTAIN && isFilled && isDrawn(node);
}

/** One of the game's own, or from elsewhere. */
const hasPicture = ({ picture }: Node) =>
  !!picture && "texture" in picture.view && picture.view.texture !== Texture.EMPTY;

const isDrawn = (node: Node) => !!node.picture?.view.renderable;

function isTarget(node: Node): boolean {
  const control = node.get(Button) ?? node.get(EditBox);
  return !!control?.enabled;
}

function isSolid(node: Node, { opacity }: Window): boolean {
  const picture = node.get(Sprite)?.picture;
  if (!picture || picture === HOLLOW || opacity < SOLID || !isDrawn(node)) return false;
  return !!rimOf(picture) || WHOLE_CARD.test(picture);
}

/** The corners of a node, or of such a part of it from its upper left corner on. */
function cornersOf(node: Node, part = { width: 1, height: 1 }): Polygon {
  const { anchorX, anchorY } = node;
  const [width, height] = [part.width * node.width, part.height * node.height];
  const box = { x: -anchorX * node.width, y: (1 - anchorY) * node.height - height, width, height };
  return corners(box).map((corner) => node.toWorld(corner));
}

const corners = ({ x, y, width, height }: Box): Polygon => [
  { x, y },
  { x: x + width, y },
  { x: x + width, y: y + height },
  { x, y: y + height },
];

type Written = Pick<SeenText, "text" | "fontSize" | "isCut" | "isRank" | "shape">;

function rankOf(node: Node): Written | undefined {
  const picture = node.get(Sprite)?.picture ?? "";
  if (!(RANK.test(picture) || JOKER.test(picture)) || !isDrawn(node)) return undefined;
  const shape = cornersOf(node, JOKER.test(picture) ? JOKER_WORD : undefined);
  return { text: picture, fontSize: heightOf(shape), isCut: false, isRank: true, shape };
}

/** Where the letters are, not the box that they were given. */
function textOf(node: Node): Written | undefined {
  const display = node.get(Label) ?? node.get(RichText) ?? node.get(Digits);
  const text = display?.text.replace(TAGS, "").trim();
  if (!display || !text || !isDrawn(node)) return undefined;
  const { view } = display;
  const { x, y, width, height } = view.getLocalBounds();
  const painted = { x, y, width, height };
  const { box, fontSize } = display instanceof Digits ? { box: painted, fontSize: height } : display.letters;
  const shape = corners(box).map((corner) => {
    const { x, y } = stage.view.toLocal(corner, view);
    return { x, y: -y };
  });
  const scale = heightOf(shape) / box.height;
  const isCut = box.width - overlap(box, painted).width > TOLERANCE;
  return { text, fontSize: fontSize * scale, isCut, shape };
}

function heightOf([a, , , d]: Polygon): number {
  return a && d ? Math.hypot(d.x - a.x, d.y - a.y) : 0;
}

/** Whatever shows: where it is, and how strongly. */
export function figures(root = stage): Map<Node, string> {
  const found = new Map<Node, string>();
  const visit = (node: Node, opacity: number) => {
    if (!node.active) return;
    const { x, y, width, height } = node.worldBox;
    const shown = (opacity * node.opacity) / 255;
    found.set(node, [x, y, width, height, 100 * shown].map(Math.round).join());
    for (const child of node.children) visit(child, shown);
  };
  visit(root, 1);
  return found;
}

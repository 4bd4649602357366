import { fromMiddle } from "../../common/effects/effectPoint";
import { putAt, putOver } from "../../common/game/putInto";
import { tablePlaces, tableScales } from "../../common/game/tablePlaces";
import { type Box, cornerRoom, type Node, visibleSize } from "../../engine";
import { around } from "./around";
import type { GuideManager } from "./GuideManager";
import { seenPartOf } from "./HollowMask";

const GAP = 12;
/** Where phones have their notches. */
const MARGIN = 44;
/** Beside a tip's text, and the teacher's. */
const RIM = { tip: 52, bubble: 84 };
/** How high the arrow of a tip is, and how far it stays away from the tip's corners. */
const ARROW = { height: 26, corner: 48 };
/** The glow around the cards reaches so far. */
const GLOW = 24;

/** Puts everything where it has to be now: the hand moves, and the screen may get another shape. */
export function placeGuide(guide: GuideManager) {
  const { width, height } = visibleSize();
  const size = tableScales(width).seats;
  const button = guide.waitingButtonNode && seenPartOf(guide.waitingButtonNode);
  const cards = unite(guide.cards.map(({ node }) => seenPartOf(node)));
  putShields(guide.at("shields"), button);
  putTeacher(guide.at("teacher"), width, size);
  putAt(guide.at("btn_leave"), width - cornerRoom() - MARGIN - 92 * size, height - 18 - 36 * size, size);
  if (cards) {
    putOver(guide.at("seqbomb_select"), grow(cards, GLOW * size), size);
    putAbove(guide.at("playTip"), cards, button, size);
  }
  if (button) {
    putBeside(guide.at("bottom/tip_btn_sort"), button, size);
    putFinger(guide.at("finger"), button, size);
  }
}

/** Fingers reach nothing but the awaited button. */
function putShields(shields: Node, button: Box | undefined) {
  const boxes = around(button ? [fromMiddle(button)] : [], visibleSize());
  for (const [i, shield] of shields.children.entries()) {
    const box = boxes[i];
    shield.active = !!box;
    if (!box) continue;
    shield.setSize(box.width, box.height);
    shield.setPosition(box.x + box.width / 2, box.y + box.height / 2);
  }
}

function putTeacher(teacher: Node, width: number, size: number) {
  const { seats, levels } = tablePlaces({ width, corner: cornerRoom(), phase: "wait" });
  const bubble = teacher.child("bubble")!;
  fitText(bubble, RIM.bubble);
  putAt(teacher, seats[3].seat.x + seats[3].seat.width + GAP, levels.y - GAP, size);
}

function fitText(panel: Node, rim: number) {
  panel.width = panel.child("txt")!.width + rim;
}

/** Never on the button. */
function putAbove(tip: Node, cards: Box, button: Box | undefined, size: number) {
  fitText(tip, RIM.tip);
  const half = (tip.width * size) / 2;
  const foot = cards.y + cards.height + ARROW.height * size;
  const top = foot + tip.height * size;
  const middle = cards.x + cards.width / 2;
  const isBeside = !!button && button.y < top && foot < button.y + button.height;
  const end = isBeside ? button.x - GAP : visibleSize().width - MARGIN;
  const x = Math.max(MARGIN + half, Math.min(middle, end - half));
  putAt(tip, x, (foot + top) / 2, size);
  tip.child("arrow")!.x = Math.min((middle - x) / size, tip.width / 2 - ARROW.corner);
}

function putBeside(tip: Node, button: Box, size: number) {
  fitText(tip, RIM.tip);
  const x = button.x - (ARROW.height + tip.width / 2) * size;
  putAt(tip, x, Math.max(button.y + button.height / 2, (tip.height / 2 + 2) * size), size);
}

/** It points at the button's end and leaves the text free. */
function putFinger(finger: Node, { x, y, width, height }: Box, size: number) {
  const tip = x + width - height / 2 + finger.anchorX * finger.width * size;
  putAt(finger, tip, Math.max(y + height / 2, finger.anchorY * finger.height * size), size);
}

function unite(boxes: readonly Box[]): Box | undefined {
  if (boxes.length === 0) return undefined;
  const x = Math.min(...boxes.map((box) => box.x));
  const y = Math.min(...boxes.map((box) => box.y));
  const right = Math.max(...boxes.map((box) => box.x + box.width));
  const top = Math.max(...boxes.map((box) => box.y + box.height));
  return { x, y, width: right - x, height: top - y };
}

const grow = ({ x, y, width, height }: Box, by: number): Box => ({
  x: x - by,
  y: y - by,
  width: width + 2 * by,
  height: height + 2 * by,
});

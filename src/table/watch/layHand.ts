import type { Card } from "../../cards/Card";
import type { CardSlot } from "../../cards/CardSlot";
import { CardSprite } from "../../cards/CardSprite";
import { ECardLayout, EPlayerPos } from "../../cards/GameEnums";
import { kl } from "../../core/kl";
import { type Node, type Point, type Size, visibleSize } from "../../engine";
import { columnsOf } from "../hand/handColumns";
import { joinJokers } from "../hand/handGroups";
import { drawInOrder, slide } from "../hand/handMotion";
import { SmallCard } from "./SmallCard";

const { eCardWidth, eCardHeight, eSmallCardVertSpacing } = ECardLayout;
const { eSelfPlayer, eRightPlayer, eLeftPlayer } = EPlayerPos;
const BIG = 0.65;
/** Longer lines lie in two. */
const LONGEST_LINE = 5;

/** How the cards of a hand look, and how far they lie apart while there is room. */
interface HandLook {
  make(card: Card): CardSlot;
  card: Size;
  step: Size;
  /** How much of a covered card has to show for its letters. */
  strip: number;
}

const OWN: HandLook = {
  make: (card) => CardSprite.create(card, { size: BIG }),
  card: { width: eCardWidth * BIG, height: eCardHeight * BIG },
  step: { width: 55.25, height: 39 },
  strip: eSmallCardVertSpacing * BIG,
};
const OTHERS: HandLook = {
  make: (card) => SmallCard.create(card),
  card: SmallCard.SIZE,
  step: SmallCard.SIZE,
  strip: 32,
};
/** Where each player sits, as a part of the screen's width. */
const NEAR = [0.5, 1, 0.5, 0];

const lookOf = (pos: EPlayerPos) => (pos === eSelfPlayer ? OWN : OTHERS);

export const makeCard = (card: Card, pos: EPlayerPos) => lookOf(pos).make(card);

/**
 * Sorts a hand and lays it into its node: in columns that rise from the lower edge or hang from the upper one, or in
 * rows that begin at the player's side. New cards are at their place at once, the others slide there.
 */
export function layHand(hand: Node, slots: CardSlot[], pos: EPlayerPos) {
  joinJokers(slots);
  kl.CARD_UTILS.sortHandCards(slots);
  const lines = columnsOf(slots).flatMap(inHalves);
  const { spotOf, stepX, stepY } = spotsIn(hand, pos, lines);
  const { card, strip } = lookOf(pos);
  for (const [line, cards] of lines.entries()) {
    for (const [i, slot] of cards.entries()) {
      Object.assign(slot, { col: line, row: i + 1 });
      slot.setStrip(stepY, strip);
      const isBeside = i < (lines[line + 1]?.length ?? 0);
      if (slot instanceof CardSprite) slot.fitWidth(isBeside ? stepX / card.width : 1);
      const { x, y } = spotOf(line, i);
      if (slot.cardName === "") slot.node.setPosition(x, y);
      else slide(slot.node, x, y);
    }
  }
  slots.forEach((slot, i) => {
    slot.cardName = String(i);
    slot.node.name = slot.cardName;
  });
  const isFirstInFront = pos === eSelfPlayer || pos === eRightPlayer;
  drawInOrder(lines.flatMap((line) => (isFirstInFront ? line.toReversed() : line)));
}

/** Where each card of each line lies, counted from the middle of the hand. */
function spotsIn(hand: Node, pos: EPlayerPos, lines: readonly CardSlot[][]) {
  const { card, step } = lookOf(pos);
  const inRows = pos === eLeftPlayer || pos === eRightPlayer;
  const longest = Math.max(1, ...lines.map((line) => line.length));
  const [columns, rows] = inRows ? [longest, lines.length] : [lines.length, longest];
  const stepX = stepIn(hand.width, card.width, step.width, columns);
  const stepY = stepIn(hand.height, card.height, step.height, rows);

  const near = hand.toLocal({ x: visibleSize().width * NEAR[pos]!, y: 0 }).x;
  const room = (hand.width - card.width - (columns - 1) * stepX) / 2;
  const middle = Math.min(Math.max(near, -room), room);
  const edge = (hand.height - card.height) / 2;
  const spotOf = (line: number, i: number): Point => {
    const [column, row] = inRows ? [i, line] : [line, i];
    const x = (column - (columns - 1) / 2) * stepX;
    return {
      x: middle + (pos === eRightPlayer ? -x : x),
      y: pos === eSelfPlayer ? row * stepY - edge : edge - row * stepY,
    };
  };
  return { spotOf, stepX, stepY };
}

const stepIn = (room: number, card: number, step: number, count: number) =>
  Math.min(step, (room - card) / Math.max(1, count - 1));

function inHalves<Slot>(line: Slot[]): Slot[][] {
  if (line.length <= LONGEST_LINE) return [line];
  const half = Math.ceil(line.length / 2);
  return [line.slice(0, half), line.slice(half)];
}

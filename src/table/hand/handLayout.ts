import { ESortCardType } from "../../cards/arrangement";
import type { Card } from "../../cards/Card";
import { CardSprite, ECardState } from "../../cards/CardSprite";
import { ConsecBombsCardTools } from "../../cards/ConsecBombsCardTools";
import { fitCardLayout } from "../../cards/cardLayout";
import { BAR_HEIGHT, columnStep } from "../../common/game/tablePlaces";
import { kl } from "../../core/kl";
import { getMinScale } from "../../core/utils/screen";
import { type Point, visibleSize } from "../../engine";
import type { Hand } from "./Hand";
import { columnsOf, stepBetween } from "./handColumns";
import { joinJokers } from "./handGroups";
import { drawInOrder, slide } from "./handMotion";

/** Up to here a finger is on the hand, and higher only where cards are. */
const REACH = 430;

/** The hand stands at the lower edge of the screen, in the middle of its parent. */
export function fitHand({ cardLayout, cardSpriteArray, handCardNode: node }: Hand) {
  const { width, height } = visibleSize();
  const scale = getMinScale();
  node.scale = scale;
  node.setPosition(0, -height / 2);
  node.setSize(width / scale, REACH);
  fitCardLayout(cardLayout);
  for (const slot of cardSpriteArray) slot.resize(cardLayout.scale);
}

/** The card has no place in the hand yet. */
export function takeCard(
  { cardLayout: layout, cardSpriteArray, handCardNode }: Hand,
  card: Card,
  skin: number,
) {
  const slot = CardSprite.create(card, { size: layout.scale, pokerFrameId: skin, layout });
  if (!card.isClickEnable) slot.setCardState(ECardState.eCardDisable);
  slot.node.hold = "bottom";
  handCardNode.addChild(slot.node);
  cardSpriteArray.push(slot);
  return slot;
}

/** Puts the hand in its columns, and each card in front of what it covers. */
export function layOutHand(held: Hand) {
  const { cardSpriteArray: hand, cardLayout: layout } = held;
  const isNew = new Set(hand.filter(({ cardName }) => cardName === ""));
  joinJokers(hand);
  kl.CARD_UTILS.sortHandCards(hand);
  const columns = columnsOf(hand);
  layout.cardHorizSpacing = stepBetween(columns.length, layout.scale);
  for (const [col, column] of columns.entries()) {
    nameColumn(column);
    takePlaces(column, col, columns[col + 1]);
    const step = layout.scale * columnStep(column.length, layout.cardVertSpacing / layout.scale);
    for (const slot of column) {
      slot.setStrip(step, layout.cardVertSpacing);
      slot.fitWidth(slot.freeSize(layout).width / layout.cardWidth);
    }
  }
  makeRoom(held);
  hand.forEach((slot, i) => {
    slot.cardName = String(i);
    slot.node.name = slot.cardName;
    const { x, y } = placeOf(held, slot);
    if (isNew.has(slot)) slot.node.setPosition(x, y);
    else slide(slot.node, x, y);
  });
  drawInOrder(columns.flatMap((column) => column.toReversed()));
}

/** Where a card lies, or is sliding to. */
export function placeOf({ cardLayout: layout, cardSpriteArray: hand }: Hand, slot: CardSprite): Point {
  const lastCol = hand.at(-1)!.col;
  return {
    x: (slot.col - lastCol / 2) * layout.cardHorizSpacing,
    y: BAR_HEIGHT + layout.cardHeight / 2 + (slot.row - 1) * slot.strip,
  };
}

/** What covers a card decides where a finger can touch it. */
function takePlaces(column: readonly CardSprite[], col: number, next: readonly CardSprite[] | undefined) {
  column.forEach((slot, i) => {
    const row = i + 1;
    Object.assign(slot, { col, row, isLastCol: !next, isNearCard: !!next && row <= next.length });
  });
}

/** A finger reaches all of the tallest column. */
function makeRoom({ cardLayout, cardSpriteArray: hand, handCardNode }: Hand) {
  const { cardHeight, scale } = cardLayout;
  const top = Math.max(...hand.map(({ row, strip }) => BAR_HEIGHT + cardHeight + (row - 1) * strip));
  handCardNode.setSize(handCardNode.width, Math.max(REACH * scale, top));
}

/** Says at the foot of a column what it is. */
function nameColumn(column: readonly CardSprite[]) {
  const [foot] = column as [CardSprite];
  const { sortCardType, sortMaxNum, cardNum } = foot;
  for (const slot of column) {
    slot.hideSortCardType();
    slot.showSeqBombHookFlag(false);
  }
  if (sortCardType === ESortCardType.eInvalid) {
    foot.showBombCardTypeFlag(column.length);
  } else if (ConsecBombsCardTools.isSeqBomb(sortCardType) && cardNum !== sortMaxNum) {
    foot.showSeqBombHookFlag(true);
  } else {
    foot.showCardTypeFlag(sortCardType);
  }
}

import { cardTypeToSortType } from "../cards/arrangement";
import type { Card } from "../cards/Card";
import { type CardLook, CardSprite } from "../cards/CardSprite";
import { ConsecBombsCardTools } from "../cards/ConsecBombsCardTools";
import { EPlayerPos, GameConst } from "../cards/GameEnums";
import { Component, type Node, tween } from "../engine";
import { ECardType } from "../rules";
import { rowsOf } from "./playRows";

const { PLAY_CARD_DISTANCEX } = GameConst;
const { SMALL } = CardSprite;
const ROW_STEP = 1.5;
const SHAKE = 5;

/** How a seat's rows lie: which part of a row is left of its middle, and how far the first row is moved down. */
const ROWS: Partial<Record<EPlayerPos, { before: number; down: number }>> = {
  [EPlayerPos.eSelfPlayer]: { before: 1 / 2, down: 0 },
  [EPlayerPos.eRightPlayer]: { before: 1, down: -1 / 2 },
  [EPlayerPos.eFacePlayer]: { before: 1 / 2, down: 1 },
  [EPlayerPos.eLeftPlayer]: { before: 0, down: -1 / 2 },
};

interface PlayLook extends CardLook {
  pos: EPlayerPos;
  cardType: ECardType;
  /** From card to card in a column of the own hand. */
  vertSpacing: number;
}

/** The cards that a seat has played last, as they lie on the table. */
export class PlayedCards extends Component {
  clear() {
    this.node.removeAllChildren();
  }

  /** Lays a single card down, such as a tribute. */
  showCard(card: Card, look?: CardLook) {
    this.node.active = true;
    return this.node.addChild(CardSprite.create(card, { ...look, size: SMALL }).node);
  }

  /** Lays down the sorted cards of a play one after the other. */
  showPlay(cards: readonly Card[], look: PlayLook) {
    const { pos, cardType, vertSpacing } = look;
    const { before, down } = ROWS[pos] ?? { before: 0, down: 0 };
    const rows = rowsOf(cards);
    const top = -down * (rows.length - 1) * (ROW_STEP / 2) * vertSpacing;
    const isChain = ConsecBombsCardTools.isSeqBomb(cardType);
    const shakes = cardType === ECardType.eBOMB || (isChain && rows.length > 1);

    rows.forEach((row, k) => {
      const left = -before * (row.length - 1) * PLAY_CARD_DISTANCEX;
      row.forEach((card, i) => {
        const node = this.showCard(card, look);
        node.setPosition(left + i * PLAY_CARD_DISTANCEX, top - k * ROW_STEP * vertSpacing);
        pop(node, i, row.length, shakes);
      });
    });
    const last = this.node.children.at(-1)?.get(CardSprite);
    last?.showPlayBombFlag(cardType, cardTypeToSortType(cardType, cards.length), cards.length);
  }
}

/** All cards of a row are there within 0.4 seconds. */
function pop(node: Node, index: number, count: number, shakes: boolean) {
  const each = Math.min(Math.max(0.06 * count, 0.2), 0.4) / count;
  node.scale = 0;
  const motion = tween(node)
    .delay(index * each)
    .to(0.3 * each, { scale: 1.1 })
    .to(0.2 * each, { scale: 1 });
  if (shakes)
    motion
      .by(0.05, { x: -SHAKE })
      .by(0.05, { x: 2 * SHAKE })
      .by(0.05, { x: -SHAKE });
  motion.start();
}

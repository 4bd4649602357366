import { cardTypeToSortType } from "../../cards/arrangement";
import type { Card } from "../../cards/Card";
import { type CardLook, CardSprite, ECardState } from "../../cards/CardSprite";
import { ConsecBombsCardTools } from "../../cards/ConsecBombsCardTools";
import type { PlayTipInfo } from "../../cards/PlayTipInfo";
import { kl } from "../../core/kl";
import { type Node, tween } from "../../engine";
import { ECardType } from "../../rules";
import { CardFan } from "./CardFan";
import { rowsOf } from "./playRows";

const SHAKE = 5;

/** The cards that a seat has played last, as they lie on the table. */
export class PlayedCards extends CardFan {
  /** Whether the last card says how large a bomb is. */
  namesBombs = true;
  /** The play that lies there, and whether its wild cards show what they stand for. */
  private laid: { play: PlayTipInfo; pokerFrameId?: number; showSubstitute: boolean } | undefined;

  override clear() {
    super.clear();
    this.laid = undefined;
  }

  /** Lays cards down that are no play, such as a tribute. */
  showCards(cards: readonly Card[], look: CardLook = {}) {
    this.clear();
    this.lay([cards.map((card) => small(card, look).node)]);
  }

  /**
   * Lays the cards of a play down one after the other, or at once when they have been there before. In rooms that want
   * it, wild ones show what they stand for.
   */
  layDown(play: PlayTipInfo, pokerFrameId?: number, isNew = true) {
    const { srcCards, cardType, maxNum } = play;
    // Tells the wild cards what they stand for.
    kl.CARD_UTILS.getCardsPlayTipInfo(srcCards, cardType);
    const cards = kl.CARD_UTILS.sortOutCard([...srcCards], cardType, maxNum);
    const look = { pokerFrameId, showSubstitute: wantsSubstitutes() };
    this.laid = { play, ...look };
    const rows = rowsOf(cards).map((row) => row.map((card) => small(card, look)));
    this.lay(rows.map((row) => row.map(({ node }) => node)));
    const isChain = ConsecBombsCardTools.isSeqBomb(cardType);
    const shakes = cardType === ECardType.eBOMB || (isChain && rows.length > 1);
    if (isNew)
      for (const row of rows) for (const [i, { node }] of row.entries()) pop(node, i, row.length, shakes);
    const last = rows.at(-1)?.at(-1);
    if (this.namesBombs)
      last?.showPlayBombFlag(cardType, cardTypeToSortType(cardType, cards.length), cards.length);
  }

  /** Who has come back to a deal hears only after its last play what the room wants. */
  onRoomRule() {
    const { laid } = this;
    if (!laid || laid.showSubstitute === wantsSubstitutes()) return;
    this.clear();
    this.layDown(laid.play, laid.pokerFrameId, false);
  }

  /** Somebody has beaten the play: only the newest one is bright. */
  fade() {
    for (const card of this.node.inChildren(CardSprite)) card.setCardState(ECardState.eCardDisable);
  }
}

const wantsSubstitutes = () => kl.DATACENTER.GAME_DATA.buddyRoomInfo?.roomRule?.playLevelShow === 1;

const small = (card: Card, look: CardLook) => CardSprite.create(card, { ...look, size: CardSprite.SMALL });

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

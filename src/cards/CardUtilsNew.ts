import {
  beats,
  type CardByte,
  ECardType,
  groupBy,
  hints,
  type Layout,
  recognise,
  recogniseTable,
  type Strength,
} from "../rules";
import { type HandSlot, isLoose } from "./arrangement";
import { toTip } from "./bind";
import type { Card } from "./Card";
import { currentDeal } from "./deal";
import { sortHandCards, sortOutCard } from "./handOrder";
import { PlayTipInfo } from "./PlayTipInfo";
import { Round } from "./Round";
import { removeCards } from "./removeCards";
import * as slots from "./slots";

/** The card rules, bound to the current deal. */
export class CardUtilsNew {
  private hints = new Round<PlayTipInfo>();
  private serverHints = new Round<Iterable<CardByte>>();

  /** What all the cards are as one play, to be played on a play of the type `other`. */
  getOtherTipInfo(cards: readonly Card[], other: ECardType = ECardType.eInvalid): PlayTipInfo {
    const play = recognise(slots.bytesOf(cards), currentDeal(), other);
    return play ? toTip(play, cards) : new PlayTipInfo();
  }

  /** The same, for cards that become this play: the wild ones among them learn what they stand for. */
  getCardsPlayTipInfo(cards: readonly Card[], other?: ECardType): PlayTipInfo {
    const tip = this.getOtherTipInfo(cards, other);
    tip.tellWildCards();
    return tip;
  }

  /** What the selection is, and whether it may be played on the table's cards, which are none for a leader. */
  checkSelectedCard(selected: readonly Card[], tableCards: readonly Card[]) {
    const deal = currentDeal();
    const table = recogniseTable(slots.bytesOf(tableCards), deal);
    const play = recognise(slots.bytesOf(selected), deal, table?.type);
    return {
      canPlay: play !== undefined && beats(play, table),
      selectedTipInfo: play ? toTip(play, selected) : new PlayTipInfo(),
    };
  }

  /** Whether one play may be played on another, which is none for a leader. */
  canBeatOtherCard(mine: PlayTipInfo, other = new PlayTipInfo()): boolean {
    const strength = strengthOf(mine);
    return strength !== undefined && beats(strength, strengthOf(other));
  }

  /** Finds the hints for the own turn; none means that the player can only pass. */
  preparePlayTipsNew(hand: readonly HandSlot[], tableCards: readonly Card[] = []): readonly PlayTipInfo[] {
    const deal = currentDeal();
    const cards = slots.cardNodesToCards(hand);
    const plays = hints(
      slots.bytesOf(cards),
      recogniseTable(slots.bytesOf(tableCards), deal),
      deal,
      layoutOf(hand),
    );
    this.hints = new Round(plays.map((play) => toTip(play, cards)));
    return this.hints.items;
  }

  /** The next hint. */
  playTipsNew(): PlayTipInfo | undefined {
    return this.hints.next();
  }

  /** The first hint comes next. */
  resetTipsIdx() {
    this.hints.restart();
  }

  /** Keeps the hints that the server sent for the own turn. */
  preparePlayTips2(serverHints: readonly Iterable<CardByte>[]) {
    this.serverHints = new Round(serverHints);
  }

  /** The cards of the server's next hint. */
  playTips2(): CardByte[] {
    return [...(this.serverHints.next() ?? [])];
  }

  /** Whether the list has a play of the same ranks, whatever the suits. */
  containsTipInfo(tips: readonly PlayTipInfo[], tip: PlayTipInfo): boolean {
    return tips.some(
      ({ cardType, maxNum, cardNums }) =>
        cardType === tip.cardType && maxNum === tip.maxNum && cardNums.join() === tip.cardNums.join(),
    );
  }

  readonly sortHandCards = sortHandCards;
  readonly sortOutCard = sortOutCard;
  readonly removeCards = removeCards;
  readonly getMaxRowNum = slots.getMaxRowNum;
  readonly getNoSortedCardNodes = slots.getNoSortedCardNodes;
  readonly cardNodesToCards = slots.cardNodesToCards;
  readonly cardValuesToCards = slots.cardValuesToCards;
  readonly createPlayCardData = slots.createPlayCardData;
  readonly compareCardValues = slots.compareCardValues;
}

const strengthOf = ({ cardType, maxNum, cards }: PlayTipInfo): Strength | undefined =>
  cardType === ECardType.eInvalid ? undefined : { type: cardType, value: maxNum, size: cards.length };

/** The arranged groups and the loose columns of a hand. */
function layoutOf(hand: readonly HandSlot[]): Layout {
  const indexes = [...hand.keys()];
  const groups = groupBy(
    indexes.filter((at) => !isLoose(hand[at]!)),
    (at) => hand[at]!.sortKey,
  );
  const columns = groupBy(
    indexes.filter((at) => isLoose(hand[at]!)),
    (at) => hand[at]!.col,
  );
  return { groups: [...groups.values()], columns: [...columns.values()] };
}

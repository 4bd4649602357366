import { beats, ECardType, hints, type Layout, recognise, recogniseTable, type Strength } from "../rules";
import { cardTypeToSortType, type HandSlot, isLoose } from "./arrangement";
import { bytesOf, toTip } from "./bind";
import type { Card } from "./Card";
import { currentDeal } from "./deal";
import { sortBySuit, sortHandCards, sortOutCard } from "./handOrder";
import { PlayTipInfo } from "./PlayTipInfo";
import { Round } from "./Round";
import { removeCards } from "./removeCards";
import * as slots from "./slots";

/** The card rules, bound to the current deal. */
export class CardUtilsNew {
  #hints = new Round<PlayTipInfo>();
  #serverHints = new Round<Iterable<number>>();

  /**
   * What all the cards are as one play, to be played on a play of the type `other`. With `writeBack` the wild cards
   * among them learn what they stand for.
   */
  getCardsPlayTipInfo(cards: readonly Card[], other: ECardType = ECardType.eInvalid, writeBack = true) {
    const play = recognise(bytesOf(cards), currentDeal(), other);
    return play ? toTip(play, cards, cards, writeBack) : new PlayTipInfo();
  }

  /** The same, for cards that are only looked at. */
  getOtherTipInfo(cards: readonly Card[]) {
    return this.getCardsPlayTipInfo(cards, ECardType.eInvalid, false);
  }

  /** Whether the selection may be played on the table's cards, which are none for a leader. */
  checkSelectedCard(selected: readonly Card[], tableCards: readonly Card[], writeBack: boolean) {
    const table = recogniseTable(bytesOf(tableCards), currentDeal());
    const otherTipInfo = table ? toTip(table, tableCards, tableCards) : new PlayTipInfo();
    const selectedTipInfo = this.getCardsPlayTipInfo(selected, otherTipInfo.cardType, writeBack);
    return { canPlay: this.canBeatOtherCard(selectedTipInfo, otherTipInfo), selectedTipInfo, otherTipInfo };
  }

  canBeatOtherCard(mine: PlayTipInfo | undefined, other: PlayTipInfo | undefined): boolean {
    const strength = strengthOf(mine);
    return strength !== undefined && beats(strength, strengthOf(other));
  }

  /** Finds the hints for the own turn; none means that the player can only pass. */
  preparePlayTipsNew(hand: readonly HandSlot[], tableCards: readonly Card[] = []): readonly PlayTipInfo[] {
    const deal = currentDeal();
    const cards = slots.cardNodesToCards(hand);
    const plays = hints(bytesOf(cards), recogniseTable(bytesOf(tableCards), deal), deal, layoutOf(hand));
    this.#hints = new Round(plays.map((play) => toTip(play, cards)));
    return this.#hints.items;
  }

  /** The next hint. */
  playTipsNew(): PlayTipInfo | undefined {
    return this.#hints.next();
  }

  /** The first hint comes next. */
  resetTipsIdx() {
    this.#hints.restart();
  }

  /** Keeps the hints that the server sent for the own turn. */
  preparePlayTips2(serverHints: readonly Iterable<number>[]) {
    this.#serverHints = new Round(serverHints);
  }

  /** The cards of the server's next hint. */
  playTips2(): number[] {
    return [...(this.#serverHints.next() ?? [])];
  }

  /** Whether the list has a play of the same ranks, whatever the suits. */
  containsTipInfo(tips: readonly PlayTipInfo[], tip: PlayTipInfo): boolean {
    return tips.some(
      ({ cardType, maxNum, cardNums }) =>
        cardType === tip.cardType && maxNum === tip.maxNum && cardNums.join() === tip.cardNums.join(),
    );
  }

  readonly cardTypeToSortType = cardTypeToSortType;
  readonly sortHandCards = sortHandCards;
  readonly sortOutCard = sortOutCard;
  readonly sortBySuit = sortBySuit;
  readonly removeCards = removeCards;
  readonly groupCardNodesBySortKey = slots.groupCardNodesBySortKey;
  readonly groupCardNodesByCol = slots.groupCardNodesByCol;
  readonly groupCardNodesByRow = slots.groupCardNodesByRow;
  readonly groupCardsByCol = slots.groupCardsByCol;
  readonly getMaxRowNum = slots.getMaxRowNum;
  readonly getNoSortedCardNodes = slots.getNoSortedCardNodes;
  readonly cardNodesToCards = slots.cardNodesToCards;
  readonly cardValuesToCards = slots.cardValuesToCards;
  readonly createPlayCardData = slots.createPlayCardData;
  readonly compareCardValues = slots.compareCardValues;
}

const strengthOf = (tip: PlayTipInfo | undefined): Strength | undefined =>
  tip && tip.cardType !== ECardType.eInvalid
    ? { type: tip.cardType, value: tip.maxNum, size: tip.pokerCnt }
    : undefined;

/** The arranged groups and the loose columns of a hand. */
function layoutOf(hand: readonly HandSlot[]): Layout {
  const indexes = (piles: Iterable<HandSlot[]>) =>
    Array.from(piles, (pile) => pile.map((slot) => hand.indexOf(slot)));
  const columns = [...slots.groupCardNodesByCol(hand).values()].filter(([first]) => isLoose(first!));
  return { groups: indexes(slots.groupCardNodesBySortKey(hand).values()), columns: indexes(columns) };
}

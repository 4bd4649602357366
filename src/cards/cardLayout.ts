import { kl } from "../core/kl";
import { getMyCardScale } from "../core/utils/screen";
import { ECardLayout } from "./GameEnums";

/** The measures and the look of the own hand's cards, in design pixels. */
export interface CardLayout {
  /** The style of the suits. */
  cardSuitIdx: number;
  /** 1 for big letters. */
  cardSizeIdx: number;
  scale: number;
  cardWidth: number;
  cardHeight: number;
  bigCardVertSpacing: number;
  smallCardVertSpacing: number;
  /** From one card of a column to the next, by the card size. */
  cardVertSpacing: number;
  /** From one column to the next; the hand draws the columns closer as it needs. */
  cardHorizSpacing: number;
}

export const BIG_CARDS = 1;

/** The cards grow on squarer screens, and their letters as the player wishes. */
export function newCardLayout(): CardLayout {
  const { cardSuitIdx = 0, cardSizeIdx = 0 } = kl.AUDIO_MGR.getSettingData() ?? {};
  return { cardSuitIdx, cardSizeIdx, ...measures(cardSizeIdx) };
}

/** The screen has another shape now. */
export function fitCardLayout(layout: CardLayout): void {
  Object.assign(layout, measures(layout.cardSizeIdx));
}

function measures(cardSizeIdx: number) {
  const { isAdapt, adaptScale } = getMyCardScale();
  const scale = isAdapt ? adaptScale : 1;
  const bigCardVertSpacing = ECardLayout.eBigCardVertSpacing * scale;
  const smallCardVertSpacing = ECardLayout.eSmallCardVertSpacing * scale;
  return {
    scale,
    cardWidth: ECardLayout.eCardWidth * scale,
    cardHeight: ECardLayout.eCardHeight * scale,
    bigCardVertSpacing,
    smallCardVertSpacing,
    cardVertSpacing: cardSizeIdx === BIG_CARDS ? bigCardVertSpacing : smallCardVertSpacing,
    cardHorizSpacing: ECardLayout.eSmallCardHorizSpacing,
  };
}

import type { CardSprite } from "../../cards/CardSprite";
import type { CardLayout } from "../../cards/cardLayout";
import type { Node, Touch } from "../../engine";

/** A hand at full size, from which a player selects cards: his own, or one that he plays in a review. */
export interface Hand {
  readonly cardSpriteArray: CardSprite[];
  readonly cardLayout: CardLayout;
  readonly handCardNode: Node;
  /** Fingers may select cards now. */
  readonly isSelectable: boolean;
  /** Other cards are selected now. */
  onSelect(): void;
  /** A finger has gone down beside the cards. */
  onTouchBeside(touch: Touch): void;
}

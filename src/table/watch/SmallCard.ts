import type { Card } from "../../cards/Card";
import { CardSlot } from "../../cards/CardSlot";
import { RANKS, SUITS } from "../../cards/cardLook";
import { node, type PictureName, Sprite, sprite } from "../../engine";
import { ECardNumber } from "../../rules";

const JOKERS: Partial<Record<ECardNumber, PictureName>> = {
  [ECardNumber.eBlackJoker]: "replay/joker-black",
  [ECardNumber.eRedJoker]: "replay/joker-red",
};
const SELECTED = "#FFD978";

/** A card that tells what it is and nothing else, so that four hands can lie open on the table. */
export class SmallCard extends CardSlot {
  static readonly SIZE = { width: 47, height: 39 };

  static create(card: Card): SmallCard {
    const { width, height } = SmallCard.SIZE;
    const face = JOKERS[card.num] ?? (card.isLaizi ? "replay/face-wild" : "replay/face");
    const slot = sprite(card.name, face, { box: [0, 0, width, height] }, [letters(card)]).add(SmallCard);
    slot.card = card;
    return slot;
  }

  override select(on: boolean) {
    this.node.get(Sprite)!.color = on ? SELECTED : "#FFFFFF";
  }

  override setStrip(strip: number, usual: number) {
    this.at("letters").scale = Math.min(1, strip / usual);
  }
}

/** They keep to the upper left corner, and a wild card has no suit beside its rank. */
function letters({ isLaizi, num, suit }: Card) {
  const { width, height } = SmallCard.SIZE;
  const look = SUITS[suit];
  return node("letters", { box: [0, 0, width, height], anchor: [0, 1] }, [
    look &&
      sprite("num", RANKS[num]!, { box: [isLaizi ? 14 : 5, 8, 19, 23], fit: "contain", color: look.color }),
    look && !isLaizi && sprite("suit", look.small, { box: [26, 11, 16, 16], fit: "contain" }),
  ]);
}

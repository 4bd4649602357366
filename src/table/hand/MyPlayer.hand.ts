import { Card } from "../../cards/Card";
import { type CardSprite, ECardState } from "../../cards/CardSprite";
import { bytesOf } from "../../cards/slots";
import type { CardByte } from "../../rules";
import type { MyPlayer } from "./MyPlayer";

const { eCardArriving, eCardNormal } = ECardState;

/** Cards that come from another player are shown to their new owner, while their places in his hand are dark. */
export function flyIn(seat: MyPlayer, slots: readonly CardSprite[]) {
  const [first] = slots;
  for (const slot of slots) slot.setCardState(eCardArriving);
  seat.shown.show(
    slots.map((slot) => slot.getCard()),
    {
      pokerFrameId: seat.pokerFrameId,
      to: () => (first?.isValid ? first.node.toWorld({ x: 0, y: 0 }) : undefined),
      /** He may have selected one of them meanwhile. */
      whenGone() {
        for (const slot of slots) if (slot.cardState === eCardArriving) slot.setCardState(eCardNormal);
      },
    },
  );
}

/** Takes out of the hand what is no longer in it, and brings in what is new. */
export function holdOnly(seat: MyPlayer, cards: Iterable<CardByte>) {
  const missing = [...cards];
  const gone = bytesOf(seat.cardSpriteArray).filter((card) => {
    const at = missing.indexOf(card);
    if (at >= 0) missing.splice(at, 1);
    return at < 0;
  });
  const toCards = (bytes: CardByte[]) => bytes.map((card) => new Card(card));
  if (gone.length > 0) seat.removeCard(toCards(gone), 0, 0);
  if (missing.length > 0) seat.addCard(toCards(missing));
}

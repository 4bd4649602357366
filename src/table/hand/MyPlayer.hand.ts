import type { CardSprite } from "../../cards/CardSprite";
import type { MyPlayer } from "./MyPlayer";

/** Cards that come from another player are shown to their new owner before they fly to their place. */
export function flyIn(seat: MyPlayer, slots: readonly CardSprite[]) {
  const [first] = slots;
  seat.shown.show(
    slots.map((slot) => slot.getCard()),
    {
      pokerFrameId: seat.pokerFrameId,
      to: () => (first?.isValid ? first.node.toWorld({ x: 0, y: 0 }) : undefined),
    },
  );
}

import type { Card } from "../../src/cards/Card";
import { clock, type Node, press } from "../../src/engine";
import { ECardNumber } from "../../src/rules";
import type { MyPlayer } from "../../src/table/hand/MyPlayer";
import { EGameState } from "../../src/wire/table";

/** What a player in a hurry touches when it is there. */
const WAYS = ["btn_jinggong", "btn_nodouble", "btn_must_pass", "btn_tip_card"];

const worth = ({ isLevelCard, num }: Card) => (isLevelCard ? ECardNumber.eRLevel : num);

/** A node that shows, anywhere below another one. */
export function findShown(root: Node, name: string): Node | undefined {
  if (root.name === name) return root;
  const shown = root.children.filter(({ active }) => active);
  return shown.map((child) => findShown(child, name)).find((node) => node);
}

/** The button by which he goes on, when it is his turn. */
export const wayOn = (seat: MyPlayer): Node | undefined =>
  WAYS.map((name) => findShown(seat.at("opts"), name)).find((node) => node);

/** Plays by the hints. Gives the button that was touched, which stays until the game has taken the move. */
export function move(seat: MyPlayer, tap: (button: Node) => void = press): Node | undefined {
  // A finger touches what it has seen.
  clock.advance(0.001);
  const button = wayOn(seat);
  if (!button) return undefined;
  if (button.name === "btn_jinggong") chooseGift(seat);
  tap(button);
  if (button.name === "btn_tip_card") tap(seat.at("opts/playCardBtnNode/btn_play_card"));
  return button;
}

/** The highest card that may be given away. */
function chooseGift(seat: MyPlayer) {
  const most = seat.curState === EGameState.eTribute ? ECardNumber.eRedJoker : ECardNumber.eR10;
  const slots = seat.cardSpriteArray.filter((slot) => {
    const card = slot.getCard();
    return !card.isLaizi && worth(card) <= most;
  });
  slots.sort((a, b) => worth(b.getCard()) - worth(a.getCard()));
  seat.selectCard(slots.slice(0, 1));
}

/*
 * Hands out the day's goods of a month or year card: the card must still run, today's portion must
 * still be there to take, and exchange then books the goods at no price.
 */
import { EMagicEventSubType } from "../../src/wire/items";
import { type Outcome, refused } from "../answers/outcome";
import { free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { type CardKind, holdsCard, takePortion } from "../players/cards";
import type { Player } from "../players/Player";
import { cards } from "./content";

const PORTIONS: Record<CardKind, EMagicEventSubType> = {
  month: EMagicEventSubType.eMonthCardDailyAward,
  year: EMagicEventSubType.eYearCardDailyAward,
};

/** Gives what a card brings today, once. */
export function givePortion(player: Player, kind: CardKind): Outcome | undefined {
  if (!holdsCard(player.account, kind, player.clock.now())) return refused("您的卡已到期");
  // Asked only once the card is known to run.
  if (!takePortion(player, kind)) return refused("今天已领取");
  return exchange(player, free, cards[kind].daily, { eventSubType: PORTIONS[kind] });
}

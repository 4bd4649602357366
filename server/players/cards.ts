import type { Account } from "../accounts/Account";
import { untilOf } from "../goods/holdings";
import { cards } from "../vip/content";
import { dailyPart } from "./dailyPart";
import type { Player } from "./Player";

export type CardKind = keyof typeof cards;

/** Of which cards a player has taken today's portion. */
const taken = dailyPart("cards", () => ({ month: false, year: false }));

/** Whether a player has a month card, or a year card, that is still valid. */
export const holdsCard = (account: Account, kind: CardKind, now: number) =>
  untilOf(account, cards[kind].item) > now;

/** Enters today's portion of a card, unless it was taken before. */
export function takePortion(player: Player, kind: CardKind): boolean {
  const portions = taken.of(player);
  if (portions[kind]) return false;
  portions[kind] = true;
  return true;
}

/** What a player has, or could have, of both cards. */
export const cardRecords = (player: Player) => ({
  monthCard: cardRecord(player, "month"),
  yearCard: cardRecord(player, "year"),
});

function cardRecord(player: Player, kind: CardKind) {
  const { account, clock } = player;
  const { item, offer, yuan, goods, clothes, daily } = cards[kind];
  return {
    hasCard: holdsCard(account, kind, clock.now()),
    expTime: untilOf(account, item),
    dailyRecept: taken.of(player)[kind],
    cardConf: JSON.stringify({ money: yuan }),
    chargeMenuId: offer,
    receptMagicCountInfo: [...goods, ...clothes],
    dailyMagicCountInfo: daily,
  };
}

import type { MessageInitShape } from "@bufbuild/protobuf";
import { kl } from "../src/core/kl";
import { cards } from "../src/rules/cards.fixture";
import type { GuandanPlayCardSchema } from "../src/wire/messages";
import { PLAYERS } from "./unit/deal";

const SEATS: readonly number[] = PLAYERS;

export const bytes = (text: string) => Uint8Array.from(cards(text));

/** What a table tells when a player plays these cards, or passes. */
export function playFields(
  playUserId: number,
  text: string,
  more: MessageInitShape<typeof GuandanPlayCardSchema> = {},
) {
  const { playSrcCard, ...kind } = tipOf(text);
  return {
    playId: 7,
    playUserId,
    nextPlayUseId: SEATS[(SEATS.indexOf(playUserId) + 1) % SEATS.length],
    playCard: playSrcCard,
    playSrcCard,
    ...(text && kind),
    nextTimeout: 15,
    ...(more as object),
  };
}

/** Cards that belong together, as a play or as a column of an arranged hand. */
export function tipOf(text: string) {
  const playSrcCard = bytes(text);
  const { cardType, maxNum } = kl.CARD_UTILS.getOtherTipInfo(kl.CARD_UTILS.cardValuesToCards(playSrcCard));
  return { playCardType: cardType, playCardValue: maxNum, playSrcCard };
}

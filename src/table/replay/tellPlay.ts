import { create } from "@bufbuild/protobuf";
import type { PlayTipInfo } from "../../cards/PlayTipInfo";
import { bytesOf } from "../../cards/slots";
import { type GuandanPlayCard, GuandanPlayCardSchema } from "../../wire/messages";
import { type Position, playToBeat } from "./Position";

/**
 * What a table would tell of a play, or without one of a pass, by the player whose turn it is. `order` has the four
 * players as they follow each other.
 */
export function tellPlay(position: Position, order: readonly number[], play?: PlayTipInfo): GuandanPlayCard {
  const { hands, turn } = position;
  const isLast = play?.srcCards.length === hands[turn]?.length;
  const place = isLast ? Math.max(...Object.values(position.places)) + 1 : 0;
  const places = { ...position.places, [turn]: place };

  const isOver = isLast && !!places[partnerOf(order, turn)];
  const leader = play ? 0 : (playToBeat(position)?.playUserId ?? 0);
  const next = after(order, turn).find((userId) => !places[userId] || userId === leader) ?? 0;
  const catchesWind = next === leader && !!places[next];

  return create(GuandanPlayCardSchema, {
    playUserId: turn,
    playCard: Uint8Array.from(bytesOf(play?.cards ?? [])),
    playSrcCard: Uint8Array.from(bytesOf(play?.srcCards ?? [])),
    playCardType: play?.cardType,
    playCardValue: play?.maxNum,
    playUserRanking: place,
    nextPlayUseId: isOver ? 0 : catchesWind ? partnerOf(order, next) : next,
    flag: Number(catchesWind),
  });
}

/** The others, beginning with the player's next. */
function after(order: readonly number[], userId: number) {
  const at = order.indexOf(userId);
  return [...order.slice(at + 1), ...order.slice(0, at)];
}

const partnerOf = (order: readonly number[], userId: number) => after(order, userId)[1]!;

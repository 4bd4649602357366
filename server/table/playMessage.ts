import type { MessageInitShape } from "@bufbuild/protobuf";
import type { GuandanPlayCardSchema } from "../../src/wire/messages";
import { CATCHES_WIND } from "../../src/wire/table";
import { type Turn, type View, viewOf } from "./deal";
import { choosePlay } from "./robots/choosePlay";
import type { Table } from "./Table";
import type { Viewer } from "./Viewer";

/** What is told of a turn, also to the player whose it was. */
export function playMessage(
  { playId, deal, house, idOf }: Table,
  turn: Turn,
  seenBy: Viewer,
): MessageInitShape<typeof GuandanPlayCardSchema> {
  const { seat, play, cards, multiple, place, next, catchesWind } = turn;
  return {
    playId,
    playUserId: idOf(seat),
    playCard: Uint8Array.from(play?.cards ?? [], ({ card }) => card),
    playSrcCard: Uint8Array.from(cards),
    playCardType: play?.type,
    playCardValue: play?.value,
    bombMultiple: multiple > 1 ? multiple : 0,
    playUserRanking: place,
    flag: catchesWind ? CATCHES_WIND : 0,
    nextPlayUseId: next === undefined ? 0 : idOf(next),
    nextTimeout: next === undefined ? 0 : house.seconds.play,
    faceCard: Uint8Array.from(seat === seenBy ? viewOf(deal, seat).partnersHand : []),
    playCardTips: next === seenBy ? advice(viewOf(deal, next)) : [],
  };
}

/** What a friend behind the player would say: one play, or none when he had better pass. */
function advice(view: View): Uint8Array[] {
  const cards = choosePlay(view);
  return cards.length ? [Uint8Array.from(cards)] : [];
}

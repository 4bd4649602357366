/*
 * Works out a robot's play or a sorted hand from nothing but the request. Since the client sends
 * the whole state, it is first checked against the deck, the seats and the levels, and undefined
 * is returned if it can't be a deal. viewIn then builds the view that choosePlay expects from a
 * seat at a real table.
 */
import type { MessageInitShape } from "@bufbuild/protobuf";
import { DECK, ECardNumber, recognise } from "../../src/rules";
import type {
  GuandanNotice,
  GuandanPlayCardSchema,
  GuandanRobotPlayReq,
  GuandanSettleCardSchema,
} from "../../src/wire/messages";
import { BY_ROBOT } from "../../src/wire/table";
import { SEATS, type Top, type View, without } from "../table/deal";
import { choosePlay } from "../table/robots/choosePlay";
import { houseRules, playTypeRules } from "../table/rules";
import { settleMessage } from "../table/settleMessage";

/** With a tribute that is still to be returned. */
const LARGEST_HAND = DECK.length / SEATS.length + 1;

const isLevel = (level: number) => level >= ECardNumber.eR2 && level <= ECardNumber.eRA;

/**
 * Hands may be smaller than dealt, as in the middle of a deal, but together they can't use a card
 * more often than the deck has it.
 */
const areHands = (hands: readonly (readonly number[])[]) =>
  !!without(DECK, hands.flat()) && hands.every((hand) => hand.length <= LARGEST_HAND);

/** What a robot would play in a deal that somebody tries out; nothing when there can be no such deal. */
export function robotPlay(
  request: GuandanRobotPlayReq,
): MessageInitShape<typeof GuandanPlayCardSchema> | undefined {
  const view = viewIn(request);
  if (!view) return undefined;
  const cards = choosePlay(view);
  // Passing leaves play undefined, so both card lists come out empty. Otherwise they run parallel,
  // as at points back into the chosen cards.
  const play = recognise(cards, view, view.top?.play.type);
  return {
    playId: request.playId,
    playUserId: request.playUserId,
    playCard: Uint8Array.from(play?.cards ?? [], ({ card }) => card),
    playSrcCard: Uint8Array.from(play?.cards ?? [], ({ at }) => cards[at]!),
    playCardType: play?.type,
    playCardValue: play?.value,
    playMode: BY_ROBOT,
  };
}

function viewIn({
  playType,
  playLevel: level,
  userIds,
  cards,
  ...turn
}: GuandanRobotPlayReq): View | undefined {
  const rules = playTypeRules[playType];
  const hands = cards.map((hand) => [...hand]);
  const seat = userIds.indexOf(turn.playUserId);
  const hand = hands[seat];
  const isDeal = rules && isLevel(level) && hands.length === SEATS.length && areHands(hands);
  // A player who isn't in userIds gets seat -1 and so no hand, which is refused here too.
  if (!isDeal || !hand?.length || new Set(userIds).size !== SEATS.length) return undefined;

  const deal = { level, bombSequence: !!rules.bombSequence };
  const lastSeat = userIds.indexOf(turn.lastPlayUserId);
  const last = [...turn.lastPlayCard];
  const play = recognise(last, deal);
  // No last cards means a free lead, and then it doesn't matter who is named.
  if (last.length && (!play || lastSeat < 0)) return undefined;
  // If the last play is the player's own, the turn has come round to him unbeaten and he leads
  // afresh.
  const top: Top | undefined = play && lastSeat !== seat ? { seat: lastSeat, play, cards: last } : undefined;
  const counts = hands.map((hand) => hand.length);
  const { highestReturn } = houseRules;
  return { ...deal, seat, phase: "play", hand, counts, places: [], top, highestReturn, partnersHand: [] };
}

/** A hand that somebody holds in such a deal, sorted. */
export function sortedHand({
  playId,
  userId,
  playLevel: level,
  cards,
}: GuandanNotice): MessageInitShape<typeof GuandanSettleCardSchema> | undefined {
  const hand = [...cards];
  if (!isLevel(level) || !areHands([hand])) return undefined;
  return settleMessage(playId, userId, hand, { level, bombSequence: false });
}

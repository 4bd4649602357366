/*
 * Builds the message that shows somebody the table, when the cards are dealt or when he comes in
 * the middle of a deal. Both kinds start from the same base and spread their own fields over it,
 * so the order of the spreads decides which value wins. The viewer decides what is in it: a
 * spectator gets all four hands, a player his own and at times his partner's, and only a player
 * gets the count of cards that haven't fallen.
 */
import type { MessageInitShape } from "@bufbuild/protobuf";
import { DECK, ECardNumber, isWild, rankOf } from "../../src/rules";
import type { GuandanStartPlayerSchema } from "../../src/wire/messages";
import { EDoubling, RESUMED } from "../../src/wire/table";
import { gameInfo, namelessInfo } from "../players/profile";
import { changeSeats, type Deal, partnerOf, SEATS, type Seat, sideOf, type TrumpCard, without } from "./deal";
import type { Terms as StartMessage } from "./House";
import { seatNoOf } from "./seatNoOf";
import { statusOf } from "./status";
import type { Table } from "./Table";
import type { Viewer } from "./Viewer";

const { eOpen, eDoubled, eDeclined } = EDoubling;

type StartPlayer = MessageInitShape<typeof GuandanStartPlayerSchema>;

/** What is told when the cards are dealt. */
export function startMessage(table: Table, seenBy: Viewer): StartMessage {
  const { tribute, trump } = table.deal;
  // A missing holder becomes 0. One loser who resists alone gives his id and a 0; when nobody
  // resists both are 0, and so is kangGong.
  const [kgUserId1 = 0, kgUserId2 = 0] = tribute.resistedBy.map((holder) => table.idOf(holder));
  return {
    ...asItStands(table, seenBy),
    kangGong: Number(kgUserId1 > 0),
    kgUserId1,
    kgUserId2,
    ...(trump && turnedUp(table, trump, seenBy)),
  };
}

/** What is told to who comes in the middle of a deal. Only the clock that he sees now has already run. */
export function resumeMessage(table: Table, seenBy: Viewer, secondsLeft: number): StartMessage {
  const { phase, top, bombs, tribute } = table.deal;
  const { owing } = tribute;
  // Debts may be listed while players still decide about doubling, but the clock then belongs to
  // the doubling. Afterwards a player waits only if he owes a card himself, a spectator if anybody
  // does.
  const waitsForGift =
    phase !== "doubling" && (seenBy === "spectator" ? owing.length > 0 : owing.includes(seenBy));
  // `secondsLeft` replaces just the time that is running. With 7 seconds left to double,
  // doubleTimeout is 7, while playTimeout and jgTimeout keep the house's full values from
  // `asItStands`.
  return {
    ...asItStands(table, seenBy),
    type: RESUMED,
    ...(phase === "doubling" && { doubleTimeout: secondsLeft }),
    ...(phase === "play" && { playTimeout: secondsLeft }),
    ...(waitsForGift && { jgTimeout: secondsLeft }),
    gdMatchBombMul: bombs,
    ...(top && {
      lastPlayUserId: table.idOf(top.seat),
      lastPlayCard: Uint8Array.from(top.play.cards, ({ card }) => card),
      lastPlaySrcCard: Uint8Array.from(top.cards),
      lastPlayCardType: top.play.type,
      lastPlayCardValue: top.play.value,
    }),
  };
}

function asItStands(table: Table, seenBy: Viewer): StartMessage {
  const { playId, house, deal, series, sitters, isLesson } = table;
  const [level13ATry, level24ATry] = series.triesAtA;
  // Counts as unseen whatever hasn't fallen, the viewer's own hand included. The `!` relies on the
  // fallen cards all being in the deck.
  const unseen = without(DECK, deal.fallen)!;
  // The house's terms come first, so the fields below win over them. While a tribute is owed the
  // next player is 0, because the exchange has yet to be finished.
  return {
    ...house.terms(table),
    playId,
    fresherFixed: isLesson,
    status: statusOf[deal.phase],
    level: deal.level,
    level13ATry,
    level24ATry,
    playTimeout: house.seconds.play,
    jgTimeout: house.seconds.tribute,
    players: SEATS.map((other) => startPlayer(table, other, seenBy)),
    userInfo: sitters.map(({ account }, other) =>
      house.hidesNames && other !== seenBy ? namelessInfo(account) : gameInfo(account),
    ),
    nextPlayerUserId: deal.tribute.owing.length ? 0 : table.idOf(deal.turn),
    ...(seenBy !== "spectator" && {
      recordCard: Number(!!sitters[seenBy]!.records),
      remainCard: countByKind(unseen, deal),
      remainCardSrc: Uint8Array.from(unseen),
    }),
  };
}

/** A seat as others may see it: a player its cards only if they are his, or his partner's once he has none. */
function startPlayer({ house, deal, series, sitters }: Table, seat: Seat, seenBy: Viewer): StartPlayer {
  const { hands, places, doubled, tribute, phase, rules } = deal;
  // Place 0 means that the viewer is still playing, and his partner's hand stays hidden. The
  // `cards` are then empty, but `cardsLen` still tells the true number.
  const isSeen =
    seenBy === "spectator" || seat === seenBy || (seat === partnerOf(seenBy) && places[seenBy]! > 0);
  const owes = tribute.owing.includes(seat);
  // Outside the return phase a debt is shown as tribute, even while the doubling goes on.
  const debt = phase === "return" ? "return" : "tribute";
  // `doubled` has three states: null is no answer yet, false a refusal. A seat missing from the
  // last finishing order gets lastRanking 0, as `indexOf` gives -1.
  return {
    ...(seat === seenBy && house.about?.(sitters[seat]!)),
    userId: sitters[seat]!.account.id,
    seatId: seatNoOf(house, seat),
    playLevel: rules.levels === "climb" ? series.levels[sideOf(seat)]! : deal.level,
    tributeStatus: owes ? statusOf[debt] : 0,
    lastRanking: series.finished.indexOf(seat) + 1,
    currRanking: places[seat]!,
    cards: Uint8Array.from(isSeen ? hands[seat]! : []),
    cardsLen: hands[seat]!.length,
    dMatchPoint: house.pointsOf?.(sitters[seat]!.account.id),
    multipleFlag: doubled[seat] === null ? eOpen : doubled[seat] ? eDoubled : eDeclined,
  };
}

/** A client gets the players as they sat when the card was turned up, and lets them change seats itself. */
function turnedUp(table: Table, trump: TrumpCard, seenBy: Viewer): StartMessage {
  // Read in both directions: the old seat of who sits here now, and who sat here before. That
  // works because exchanging two seats is its own inverse: if 1 and 2 change, the list is 0, 2, 1,
  // 3 either way.
  const satBefore = changeSeats(SEATS, trump);
  const idBefore = (seat: Seat | undefined) => (seat === undefined ? 0 : table.idOf(satBefore[seat]!));
  // These players replace those of `asItStands`, so this must be spread after it. Only the seat
  // number is the old one; level, cards and places belong to the seat held now.
  return {
    players: SEATS.map((other) => ({
      ...startPlayer(table, other, seenBy),
      seatId: seatNoOf(table.house, satBefore[other]!),
    })),
    trumpCard: trump.card,
    tcUserId1: idBefore(trump.holders[0]),
    tcUserId2: idBefore(trump.holders[1]),
    tCMoveUserId: idBefore(trump.moved?.seat),
  };
}

/** How many cards there are of each rank from 2 to A, of black and red jokers, and of wild cards. */
function countByKind(cards: readonly number[], deal: Deal): number[] {
  // Places 0 to 12 are for 2 to A, 13 and 14 for black and red jokers, 15 for wild cards.
  const counts = new Array<number>(16).fill(0);
  for (const card of cards) counts[kindOf(card, deal)]! += 1;
  return counts;
}

function kindOf(card: number, deal: Deal): number {
  // Must come first: a wild card has an ordinary rank too and would otherwise be counted under it.
  if (isWild(card, deal)) return 15;
  const rank = rankOf(card);
  return rank >= ECardNumber.eBlackJoker ? rank - ECardNumber.eBlackJoker + 13 : rank - ECardNumber.eR2;
}

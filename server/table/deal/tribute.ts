import { ECardNumber, isWild, rankOf } from "../../../src/rules";
import { houseRules } from "../rules";
import type { Deal, Gift, Tribute } from "./Deal";
import { without, worthOf } from "./hand";
import { partnerOf, type Seat, stepsFrom } from "./seats";
import { type View, viewOf } from "./view";

export const noTribute: Tribute = { winners: [], owing: [], given: [], paid: [], resistedBy: [] };

/** What the last deal's losers owe its winners. `finished` lists the seats from the first place to the last. */
export function tributeAfter(finished: readonly Seat[], hands: Deal["hands"]): Tribute {
  const [first, second] = finished as [Seat, Seat];
  const bothLost = second === partnerOf(first);
  const losers = finished.slice(bothLost ? 2 : 3);

  const redJokers = losers.flatMap((seat) => hands[seat]!.filter(isRedJoker).map(() => seat));
  if (redJokers.length === houseRules.redJokersToResist) {
    return { ...noTribute, resistedBy: [...new Set(redJokers)] };
  }
  return { ...noTribute, winners: bothLost ? [first, second] : [first], owing: losers };
}

const isRedJoker = (card: number) => rankOf(card) === ECardNumber.eRedJoker;

/** What a player may choose from who owes a card: his highest, or any low one in return. Wild cards stay. */
export function cardsToGive(view: View): number[] {
  const cards = view.hand.filter((card) => !isWild(card, view));
  const values = cards.map((card) => worthOf(card, view));
  const least = view.phase === "tribute" ? Math.max(...values) : 0;
  const most = Math.max(view.highestReturn, Math.min(...values), least);
  return cards.filter((_, i) => values[i]! >= least && values[i]! <= most);
}

/** A player gives the card that he owes: nothing when he may not, else what changes hands now that he has. */
export function give(deal: Deal, seat: Seat, card: number): readonly Gift[] | undefined {
  const { phase, tribute } = deal;
  const isHis = phase === "tribute" || phase === "return" ? tribute.owing.includes(seat) : false;
  if (!isHis || !cardsToGive(viewOf(deal, seat)).includes(card)) return undefined;

  deal.hands[seat] = without(deal.hands[seat]!, [card])!;
  const owing = tribute.owing.filter((other) => other !== seat);
  deal.tribute = { ...tribute, owing, given: [...tribute.given, { from: seat, card }] };
  if (owing.length) return [];

  const gifts = phase === "tribute" ? payWinners(deal) : payBack(deal);
  for (const { to, card } of gifts) deal.hands[to] = [...deal.hands[to]!, card];
  return gifts;
}

/** The higher card goes to the first; of two equal ones that of the player who sits next after him. */
function payWinners(deal: Deal): readonly Gift[] {
  const { winners, given } = deal.tribute;
  const paid = [...given]
    .sort(
      (a, b) =>
        worthOf(b.card, deal) - worthOf(a.card, deal) ||
        stepsFrom(winners[0]!, a.from) - stepsFrom(winners[0]!, b.from),
    )
    .map((gift, place) => ({ ...gift, to: winners[place]! }));
  deal.tribute = { ...deal.tribute, paid, given: [], owing: winners };
  deal.phase = "return";
  return paid;
}

/** Everybody gets a card from whom he paid, and who paid the first leads. */
function payBack(deal: Deal): readonly Gift[] {
  const { paid, given } = deal.tribute;
  const gifts = given.map((gift) => ({ ...gift, to: paid.find(({ to }) => to === gift.from)!.from }));
  deal.tribute = { ...deal.tribute, given: [] };
  deal.turn = paid[0]!.from;
  deal.phase = "play";
  return gifts;
}

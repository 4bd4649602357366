import { DECK, groupBy, rankOf } from "../../../src/rules";
import type { Random } from "../../random";
import { houseRules } from "../rules";
import { SEATS } from "./seats";

/** Deals a shuffled pack card by card. */
export const dealShuffled = (random: Random) => dealRound(shuffle(DECK, random), 1);

/** Cuts a pack that was put back as it fell, and deals it in runs: what was played together comes together. */
export function dealAsItFell(pack: readonly number[], random: Random) {
  const cut = Math.floor(random() * pack.length);
  return dealRound([...pack.slice(cut), ...pack.slice(0, cut)], houseRules.cardsInARun);
}

/** A pack as players leave it, for those who are the first to use it: much of a rank lies together. */
export function usedPack(random: Random): number[] {
  const piles = [...groupBy(DECK, rankOf).values()].flatMap((rank) => {
    const cards = shuffle(rank, random);
    const cut = Math.floor(random() * cards.length);
    return [cards.slice(0, cut), cards.slice(cut)];
  });
  return shuffle(piles, random).flat();
}

const dealRound = (pack: readonly number[], run: number) =>
  SEATS.map((seat) => pack.filter((_, i) => Math.floor(i / run) % SEATS.length === seat));

export function shuffle<T>(items: readonly T[], random: Random): T[] {
  const shuffled = [...items];
  for (let last = shuffled.length - 1; last > 0; last--) {
    const at = Math.floor(random() * (last + 1));
    [shuffled[last], shuffled[at]] = [shuffled[at]!, shuffled[last]!];
  }
  return shuffled;
}

import { ECardType } from "../../src/rules";
import { EVEN_CARDS } from "../../src/wire/rooms";
import type { Random } from "../random";
import { type Deal, newSeries, startDeal } from "../table/deal";
import { arrange } from "../table/robots/arrange";
import { isDuplicate, type Room } from "./Room";

/** Of so many deals the most even one is played. */
const CHOICE = 12;

/** The cards of a table's next deal, if both tables of the room get the same. */
export function sameDeal(room: Room, tableNo: number, random: Random): Deal | undefined {
  if (!isDuplicate(room)) return undefined;
  const { deals } = room.tables[tableNo]!;
  room.dealt[deals.length] ??= newDeal(room, deals.length, random);
  return structuredClone(room.dealt[deals.length]);
}

/** Dealt from a fresh pack: the cards of the last deal have fallen in another order at each table. */
function newDeal({ rule, tables }: Room, deals: number, random: Random): Deal {
  const { rules } = tables[0]!.series;
  const lay = () => startDeal({ ...newSeries(rules, random), deals }, false, random);
  if (rule.dealCardType !== EVEN_CARDS) return lay();
  return Array.from({ length: CHOICE }, lay).reduce((best, deal) =>
    unevenness(deal) < unevenness(best) ? deal : best,
  );
}

/** How much longer it takes to get rid of the weakest hand than of the strongest. A bomb makes up for another play. */
function unevenness(deal: Deal): number {
  const plays = deal.hands.map((hand) =>
    arrange(hand, deal).reduce((sum, { type }) => sum + (type >= ECardType.eBOMB ? -1 : 1), 0),
  );
  return Math.max(...plays) - Math.min(...plays);
}

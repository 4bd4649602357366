import { type Deal, type Seat, sideOf, winOf } from "../table/deal";
import type { Sitter } from "../table/Sitter";
import { dailyPart } from "./dailyPart";
import { enterDay } from "./isRegular";

/** How many deals a player has finished today, and how. */
export const dealsToday = dailyPart("dealsToday", () => ({ played: 0, won: 0, first: 0, doubleWins: 0 }));

/** A deal counts for whoever has played it to its end. */
export function countDeal({ player, trusts }: Sitter, deal: Deal, seat: Seat) {
  if (!player || trusts) return;
  const kept = dealsToday.of(player);
  const { side, partnerPlace } = winOf(deal);
  const hasWon = side === sideOf(seat);
  kept.played += 1;
  kept.won += Number(hasWon);
  kept.first += Number(deal.places[seat] === 1);
  kept.doubleWins += Number(hasWon && partnerPlace === 2);
  if (kept.played === 1) enterDay(player.account);
  player.save();
}

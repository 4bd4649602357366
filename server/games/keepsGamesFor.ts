import { KEPT_GAMES } from "../../src/wire/table";
import type { Account } from "../accounts/Account";
import { holdsCard } from "../players/cards";

/** How many games a player can look back at, and for how many days. */
export interface Right {
  games: number;
  days: number;
}

const everybody: Right = { games: KEPT_GAMES.withoutCard, days: 7 };
const withMonthCard: Right = { games: KEPT_GAMES.withCard, days: 7 };
const withYearCard: Right = { games: KEPT_GAMES.withCard, days: 30 };

/** Nobody has a longer one. */
export const LONGEST_DAYS = withYearCard.days;

export function keepsGamesFor(account: Account, now: number): Right {
  if (holdsCard(account, "year", now)) return withYearCard;
  return holdsCard(account, "month", now) ? withMonthCard : everybody;
}

import { ECardType, type Strength } from "./play";

/**
 * The ladder of bombs: a bomb's rung is its number of cards, a straight flush stands between five and six;
 * above ten cards come the four jokers, then consecutive bombs by their number of ranks. Other plays have no rung.
 */
function rung({ type, size }: Strength): number {
  if (type < ECardType.eBOMB) return 0;
  if (type === ECardType.eBOMB) return size;
  return type === ECardType.eFLUSH_BOMB ? 5.5 : 10 + type;
}

/** Whether a play may be played on the one on the table, which is missing for the player who leads. */
export function beats(mine: Strength, table: Strength | undefined): boolean {
  if (!table) return true;
  const climb = rung(mine) - rung(table);
  if (climb !== 0) return climb > 0;
  return mine.type === table.type && (mine.size - table.size || mine.value - table.value) > 0;
}

/** Orders plays for the player who looks for the cheapest. */
export const byPower = (a: Strength, b: Strength): number =>
  rung(a) - rung(b) || a.type - b.type || a.value - b.value;

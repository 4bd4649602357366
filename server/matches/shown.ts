import type { Player } from "../players/Player";
import type { Services } from "../Services";
import type { Contest } from "./Contest";

/** So many rows of his list a player may have an eye on. */
const MOST = 500;

/** The matches of players that a player's list shows, by their ids. There may be thousands of others. */
const shown = new WeakMap<Player, readonly number[]>();

/** The first part of a list takes the last list's place. */
export function noteShown(player: Player, startNo: number, contests: readonly Contest[]) {
  const before = startNo > 1 ? (shown.get(player) ?? []) : [];
  const ids = contests.map(({ plan }) => plan.matchId);
  shown.set(player, [...new Set([...before, ...ids])].slice(-MOST));
}

/** Those of them that there still are. */
export const shownTo = (player: Player, { matches }: Pick<Services, "matches">): Contest[] =>
  (shown.get(player) ?? []).flatMap((id) => matches.find(id, player) ?? []);

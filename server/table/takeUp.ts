import type { Players } from "../players/Players";
import type { Random } from "../random";
import { climb, type Deal, type Series } from "./deal";
import type { House } from "./House";
import type { OpenDeal, StoredSitter } from "./OpenDeal";
import { playOut } from "./robots/move";
import { payBack, type Sitter } from "./Sitter";
import { type Means, Table } from "./Table";

/** The table of a stored deal; nothing when it can't go on, because a player is gone or the game has changed. */
export function tableOf(
  stored: OpenDeal,
  house: House | undefined,
  means: Means,
  players: Players,
): Table | undefined {
  const sitters = sittersOf(stored, players);
  if (!house || sitters.length < stored.sitters.length) return undefined;

  const { series, deal, transcript } = stored;
  const canGoOn = !!transcript && canEnd(series, deal, means.random);
  return canGoOn ? Object.assign(new Table(house, means, sitters, series), { deal, transcript }) : undefined;
}

export function payAllBack(stored: OpenDeal, players: Players) {
  for (const sitter of sittersOf(stored, players)) payBack(sitter, stored.tax);
}

/** Those who are still there. */
const sittersOf = ({ sitters }: OpenDeal, players: Players) =>
  sitters.map((sitter) => sitterOf(sitter, players)).filter((sitter) => !!sitter);

function sitterOf(stored: StoredSitter, players: Players): Sitter | undefined {
  if ("robot" in stored) return { account: stored.robot };
  const { player: id, ...choices } = stored;
  const player = players.get(id);
  return player && { account: player.account, player, ...choices };
}

/** Robots try to play it to its end, whatever has changed since it was stored. */
function canEnd(series: Series, deal: Deal, random: Random): boolean {
  try {
    const copy = structuredClone(deal);
    playOut(copy, random);
    climb(series, copy);
    return true;
  } catch {
    return false;
  }
}

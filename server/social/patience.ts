import type { Player } from "../players/Player";

const PAUSE_MS = 1000;
/** A slow line may bring together what was sent apart. */
const AT_ONCE = 3;

/** When each player may have done all that he has done. */
const paidOff = new WeakMap<Player, number>();

/** Whether others can bear one more word or thing from a player: about one a second. */
export function isBearable(player: Player, now: number): boolean {
  const next = Math.max(paidOff.get(player) ?? 0, now) + PAUSE_MS;
  if (next - now > AT_ONCE * PAUSE_MS) return false;
  paidOff.set(player, next);
  return true;
}

import { Allowance } from "../accounts/Allowance";
import type { Clock } from "../Clock";
import { isRegular } from "./isRegular";
import type { Player } from "./Player";

/** A neighbourhood may do so many times as much at once as one player, and then go on so much faster. */
const [NEIGHBOURS, PACE] = [12, 4];

/**
 * Lets each player do a thing some times at once, and then only every so often. His neighbourhood has a limit, too, since
 * one person may have many accounts. Newcomers can't use up that of the regulars.
 */
export class SharedAllowance {
  private readonly own: Allowance;
  private readonly shared: Allowance;

  constructor(clock: Clock, times: number, pause: number) {
    this.own = new Allowance(clock, times, pause);
    this.shared = new Allowance(clock, NEIGHBOURS * times, pause / PACE);
  }

  /** Whether the player may do it right now; then it counts as done. */
  allows(player: Player): boolean {
    if (!this.own.allows(player.id)) return false;
    if (this.shared.allows(circleOf(player))) return true;
    this.own.giveBack(player.id);
    return false;
  }

  /** The last time doesn't count: it was no guess, say. Those before do. */
  giveBack(player: Player) {
    this.own.giveBack(player.id);
    this.shared.giveBack(circleOf(player));
  }
}

const circleOf = (player: Player) =>
  `${isRegular(player.account) ? "regulars" : "newcomers"} of ${player.neighbourhood}`;

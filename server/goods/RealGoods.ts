import { Allowance } from "../accounts/Allowance";
import type { Clock } from "../Clock";
import { DAY_MS } from "../days";
import { ONCE_REGULAR } from "../login/content";
import { isRegular } from "../players/isRegular";
import type { Player } from "../players/Player";

/** So many go to one neighbourhood in a day. */
const SHARE = 20;

/** Goods with a price outside the game: they are for regulars, and no neighbourhood takes them all. */
export class RealGoods {
  private readonly shares: Allowance;

  constructor(clock: Clock) {
    this.shares = new Allowance(clock, SHARE, DAY_MS / SHARE);
  }

  /** What a player reads who can't have any now. */
  whyNot(player: Player): string | undefined {
    if (!isRegular(player.account)) return `${ONCE_REGULAR}即可领取实物礼品`;
    return this.shares.mayNow(player.neighbourhood)
      ? undefined
      : "您附近的牌友今天已领走很多礼品，请明天再来";
  }

  /** One has gone to the player. */
  enter({ neighbourhood }: Player) {
    this.shares.allows(neighbourhood);
  }
}

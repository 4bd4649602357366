import { CAME, type EMagicEventSubType, EMagicFid, type EMagicIssueType, WENT } from "../../src/wire/items";
import { UseMagicNotifySchema } from "../../src/wire/messages";
import { type Outcome, refused, tooLittleGold } from "../answers/outcome";
import type { Player } from "../players/Player";
import type { Amount } from "./catalogue";
import { addTo, heldOf } from "./holdings";

/** Decides how the client shows what has come. */
interface Reason {
  issueType?: EMagicIssueType;
  eventSubType?: EMagicEventSubType;
  /** What it was given for, such as the new grade. */
  eventId?: number;
  /** Where a purchase for money was begun. */
  chargeSceneID?: number;
  /** What the player reads about it. */
  content?: string;
  /** What the client said with its request. */
  transmit?: string;
  /** VIP points that came with it. */
  exParam?: string;
}

/** Of what lasts for some days the player has one, however much longer it lasts now. */
const told = ({ magicInfo, count }: Amount): Amount => ({ magicInfo, count: magicInfo.expire ? 1 : count });

/**
 * Takes the price and gives the goods, or does nothing and returns what is lacking. Every purchase, gift and fee goes
 * this way: a gift is `free`, a fee brings no goods. The player is told what went and what came.
 */
export function exchange(
  player: Player,
  price: Amount,
  goods: readonly Amount[],
  reason: Reason = {},
): Outcome | undefined {
  const { account } = player;
  const { magicID, magicName } = price.magicInfo;
  if (price.count && heldOf(account, magicID) < price.count) {
    return magicID === EMagicFid.eFid_Gold ? tooLittleGold : refused(`${magicName}不足`);
  }

  const now = player.clock.now();
  addTo(account, magicID, -price.count, now);
  for (const { magicInfo, count } of goods) addTo(account, magicInfo.magicID, count, now);
  player.save();
  if (price.count) player.send(UseMagicNotifySchema, { eventType: WENT, info: price, ...reason });
  const [info, ...subInfo] = goods.map(told);
  if (info) player.send(UseMagicNotifySchema, { eventType: CAME, info, subInfo, ...reason });
  return undefined;
}

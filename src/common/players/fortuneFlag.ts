/*
 * Picks the one special mark that goes with a player's gold after a deal, by win or loss first and
 * then by the server's flag.
 */
import type { GameOverData } from "../../cards/GameOverData";
import type { GameStartData } from "../../cards/GameStartData";
import type { GameUserData } from "../../cards/GameUserData";
import { kl } from "../../core/kl";
import { getRoomType } from "../../core/utils/rooms";
import type { GuandanOverResult } from "../../wire/messages";
import { EFortuneFlag } from "../../wire/table";

const { eNone, eTop, eMax, eBankrupt, eNewcomer, eProtected, eDoubled } = EFortuneFlag;

/** The server marks wins and spared losses; who is bankrupt shows in the gold that he has left. */
export function fortuneFlagOf(
  start: GameStartData,
  over: GameOverData,
  { isMe, userId }: GameUserData,
  result: GuandanOverResult,
): EFortuneFlag {
  if (!start.isGold) return eNone;
  const isMarked = (flag: EFortuneFlag) => result.fortuneFlag === flag;
  // Winners leave here, so a win is never shown as bankrupt, however little gold there is.
  if (over.isWin(userId)) return [eTop, eMax, eDoubled].find(isMarked) ?? eNone;
  // A spared loss is told only to the player himself; for others the gold left decides.
  const spared = isMe && [eNewcomer, eProtected].find(isMarked);
  if (spared) return spared;
  const poor = kl.DATACENTER.HALL_DATA.getBankruptcyValue(getRoomType(start));
  // Exactly the threshold is not yet bankrupt.
  return result.totalFortune < poor ? eBankrupt : eNone;
}

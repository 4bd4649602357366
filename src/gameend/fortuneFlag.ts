import type { GameOverData } from "../cards/GameOverData";
import type { GameStartData } from "../cards/GameStartData";
import type { GameUserData } from "../cards/GameUserData";
import { kl } from "../core/kl";
import { getRoomType } from "../core/utils/rooms";
import type { Values } from "../wire/heads";
import type { GuandanOverResult } from "../wire/messages";

/** What is special about the gold that a player has won or lost. */
export const EFortuneFlag = {
  eNone: 0,
  /** The win has reached what the room allows, or what the losers have. */
  eTop: 1,
  eMax: 2,
  eBankrupt: 3,
  /** New players do not lose, nor do those who have used a card for it. */
  eNewcomer: 4,
  eProtected: 5,
  /** An item adds to the win. */
  eDoubled: 6,
} as const;
export type EFortuneFlag = Values<typeof EFortuneFlag>;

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
  if (over.isWin(userId)) return [eTop, eMax, eDoubled].find(isMarked) ?? eNone;
  const spared = isMe && [eNewcomer, eProtected].find(isMarked);
  if (spared) return spared;
  const poor = kl.DATACENTER.HALL_DATA.getBankruptcyValue(getRoomType(start));
  return result.totalFortune < poor ? eBankrupt : eNone;
}

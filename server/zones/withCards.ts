import { EMagicFid } from "../../src/wire/enums";
import { EFortuneFlag } from "../../src/wire/table";
import { amountOf } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import type { Sitter } from "../table/Sitter";

const protection = amountOf(EMagicFid.eFid_Loss_Protection_Card, 1);

/**
 * What a player's cards make of his win or loss: nobody else pays for it. The gold that is told of a doubled win comes
 * twice.
 */
export function withCards({ player, doublesWin }: Sitter, fortune: number) {
  if (fortune > 0 && doublesWin) return { fortune, fortuneFlag: EFortuneFlag.eDoubled, gained: 2 * fortune };
  const isSpared = fortune < 0 && player && !exchange(player, protection, []);
  if (isSpared) return { fortune: 0, fortuneFlag: EFortuneFlag.eProtected, gained: 0 };
  return { fortune, fortuneFlag: EFortuneFlag.eNone, gained: fortune };
}

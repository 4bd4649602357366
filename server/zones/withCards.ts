import { EMagicFid } from "../../src/wire/items";
import { EFortuneFlag } from "../../src/wire/table";
import { amountOf } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { spareLoss } from "../players/welcome";
import type { Sitter } from "../table/Sitter";

const protection = amountOf(EMagicFid.eFid_Loss_Protection_Card, 1);

/**
 * What a player's cards make of his win or loss: nobody else pays for it. The gold that is told of a doubled win comes
 * twice.
 */
export function withCards({ player, doublesWin }: Sitter, fortune: number) {
  if (fortune > 0 && doublesWin) return { fortune, fortuneFlag: EFortuneFlag.eDoubled, gained: 2 * fortune };
  if (fortune >= 0 || !player) return { fortune, fortuneFlag: EFortuneFlag.eNone, gained: fortune };
  const spared = spareLoss(player);
  if (spared !== undefined) {
    return {
      fortune: 0,
      fortuneFlag: EFortuneFlag.eNewcomer,
      gained: 0,
      progress: sparedText(-fortune, spared),
    };
  }
  if (!exchange(player, protection, []))
    return { fortune: 0, fortuneFlag: EFortuneFlag.eProtected, gained: 0 };
  return { fortune, fortuneFlag: EFortuneFlag.eNone, gained: fortune };
}

/** A title, and what there is to say of it. */
const sparedText = (gold: number, left: number) =>
  `新手保护生效，本局不扣金币;为您保住了${red(`${gold}金币`)}，还剩${red(`${left}次`)}保护`;

const red = (text: string) => `<color=#C4301F>${text}</color>`;

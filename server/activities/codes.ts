/*
 * Turns a typed code into goods: it is looked up in the table of codes, checked against the list
 * kept with the player's account, and then handed over through an exchange at the price `free`.
 */
import { accountPart } from "../accounts/accountPart";
import { type Outcome, refused } from "../answers/outcome";
import { free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import type { Player } from "../players/Player";
import { codes } from "./content";

const used = accountPart("codes", () => ({ codes: [] as string[] }));

/** Each code is good for everybody, once. */
export function redeem(player: Player, text: string): Outcome | undefined {
  // " guandan2027 " becomes "GUANDAN2027", the spelling that is both looked up and kept, so other
  // spellings don't count as a new code. Keys of the table have to be in capitals for this.
  const code = text.trim().toUpperCase();
  const goods = codes.get(code);
  if (!goods) return refused("兑换码无效");
  const kept = used.of(player.account);
  if (kept.codes.includes(code)) return refused("您已经使用过这个兑换码了");
  kept.codes.push(code);
  return exchange(player, free, goods);
}

import { randomInt } from "node:crypto";
import type { Account } from "../accounts/Account";
import { accountPart } from "../accounts/accountPart";
import { type Outcome, refused } from "../answers/outcome";
import type { Services } from "../Services";
import type { Store } from "../store/Store";
import type { Player } from "./Player";

/** A player's phone and since when it is his, and the code that was sent to the one that he wants to bind. */
const club = accountPart("club", () => ({
  phone: "",
  since: 0,
  sent: { phone: "", code: "", until: 0 },
}));

export const CODE_MINUTES = 5;

/** Whose each phone is. */
const phonesIn = (store: Store) => store.records<{ userId: number }>("phones");

export const phoneOf = (account: Account) => club.of(account);

/** Makes the code for a phone; an earlier one is worth nothing any more. */
export function newCode(player: Player, phone: string): string {
  const code = String(randomInt(100_000, 1_000_000));
  const until = player.clock.elapsed() + CODE_MINUTES * 60_000;
  club.of(player.account).sent = { phone, code, until };
  player.save();
  return code;
}

/** A code is good for one phone, once. */
export function bindPhone(
  player: Player,
  phone: string,
  code: string,
  { accounts, store }: Services,
): Outcome | undefined {
  const kept = club.of(player.account);
  const { sent } = kept;
  const { clock } = player;
  if (kept.phone) return refused("您已绑定手机号");
  if (!code || sent.phone !== phone || sent.code !== code) return refused("验证码错误");
  if (sent.until < clock.elapsed()) return refused("验证码已过期，请重新获取");
  const owner = phonesIn(store).get(phone)?.userId;
  if (owner !== undefined && accounts.get(owner)) return refused("该手机号已绑定其他账号");

  phonesIn(store).set(phone, { userId: player.id });
  Object.assign(kept, { phone, since: clock.now(), sent: { phone: "", code: "", until: 0 } });
  player.save();
  return undefined;
}

export function forgetPhone({ account }: Player, store: Store) {
  const { phone } = club.of(account);
  if (phone) phonesIn(store).delete(phone);
}

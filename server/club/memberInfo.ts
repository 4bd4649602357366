import { DAY_MS, dateOf } from "../days";
import type { Player } from "../players/Player";
import { phoneOf } from "../players/phone";
import { benefits, guest, members } from "./content";

/** What the club knows of a player; nothing but an empty phone of who has bound none. */
export function memberInfo({ account, clock }: Player) {
  const { phone, since } = phoneOf(account);
  if (!phone) return { phone };
  const member = members.find((member) => member.phone === phone) ?? {
    ...guest,
    until: dateOf(since + guest.days * DAY_MS),
  };
  const isMember = member.until >= dateOf(clock.now());
  return {
    phone,
    nickname: account.nickname,
    ...(isMember && { level: member.level, memo: member.name, expTime: member.until }),
    benefitDesc: JSON.stringify({ desc: benefits }),
  };
}

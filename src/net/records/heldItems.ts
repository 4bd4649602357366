import { kl } from "../../core/kl";
import { calendar } from "../../core/utils/dates";
import { IN_USE } from "../../wire/items";
import type { UserMagicInfo } from "../../wire/messages";

/** What is worn or in use doesn't count as held. */
export function heldWith(
  items: readonly UserMagicInfo[],
  key: "magicID" | "fid",
  id: number,
): UserMagicInfo[] {
  return items.filter((item) => item[key] === id && item.status !== IN_USE);
}

export function countOf(items: readonly UserMagicInfo[]): number {
  return items.reduce((total, item) => total + item.magicCount, 0);
}

/** Items whose time can't be read come last. */
export function firstToExpire(items: readonly UserMagicInfo[]): UserMagicInfo | undefined {
  const expiry = (item: UserMagicInfo) => calendar.parse(item.expireTime) ?? Number.POSITIVE_INFINITY;
  return [...items].sort((a, b) => (expiry(a) < expiry(b) ? -1 : expiry(a) > expiry(b) ? 1 : 0))[0];
}

/** Negative once it has expired, 0 without an item or a readable time. */
export function remainingMs(item: UserMagicInfo | undefined): number {
  const expiry = calendar.parse(item?.expireTime);
  return expiry === undefined ? 0 : expiry - kl.DATACENTER.COMMON_DATA.nowTime;
}

import { EMagicFid, type EMagicIssueType } from "../../src/wire/enums";
import type { EMagicEventSubType } from "../../src/wire/kinds";
import { UseMagicNotifySchema } from "../../src/wire/messages";
import type { Account } from "../accounts/Account";
import type { Player } from "../players/Player";
import { amountOf, itemInfo } from "./catalogue";

const CAME = 1;

interface Reason {
  issueType?: EMagicIssueType;
  eventSubType?: EMagicEventSubType;
}

/** Gives a player something, and tells him what and why: the reason decides how the client shows it. */
export function give(player: Player, item: number, count: number, reason: Reason = {}) {
  put(player.account, item, count);
  player.save();
  player.send(UseMagicNotifySchema, { eventType: CAME, info: amountOf(item, count), ...reason });
}

/** The items of an account as the messages tell of them. */
export function itemsOf({ items }: Account) {
  return items.map(({ id, item, count }) => {
    const magicInfo = itemInfo(item);
    return { userMagicID: id, magicCount: count, magicInfo, ...magicInfo, introduce: magicInfo.magicDesc };
  });
}

function put(account: Account, item: number, count: number) {
  if (item === EMagicFid.eFid_Gold) account.gold += count;
  else if (item === EMagicFid.eFid_Diamond) account.diamonds += count;
  else {
    const held = account.items.find((piece) => piece.item === item);
    if (held) held.count += count;
    else account.items.push({ id: 1 + Math.max(0, ...account.items.map(({ id }) => id)), item, count });
  }
}

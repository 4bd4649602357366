import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { isPoints } from "../../core/TypeDefs";
import { CAME, EMagicEventSubType, EMagicFid, EMagicReqType, EMagicType, WENT } from "../../wire/items";
import type { MagicCountInfo, UseMagicNotify } from "../../wire/messages";

const { Magic, User } = EventDefs;

declare module "../../core/EventDefs" {
  interface EventArgs {
    "User.update_gold": [gold: number];
    "User.update_diamond": [diamonds: number];
    "Magic.magic_count_change": [change: { notify: UseMagicNotify; magicCountInfo: MagicCountInfo }];
  }
}

/** Whether these are the goods of a purchase, and of one that was begun in one of the scenes if there are any. */
export const isPurchase = (
  { eventType, eventSubType, chargeSceneID }: UseMagicNotify,
  scenes?: readonly number[],
) =>
  eventType === CAME &&
  eventSubType === EMagicEventSubType.eCharge &&
  (!scenes || scenes.includes(chargeSceneID));

export const fidOf = (item: MagicCountInfo | undefined) => item?.magicInfo?.fid;

/** All that a notice is about. A pack is only what it holds. */
export function itemsIn({ info, subInfo }: UseMagicNotify): MagicCountInfo[] {
  const main = info && info.magicInfo?.magicType !== EMagicType.ePACK ? [info] : [];
  return [...main, ...subInfo].filter(({ count }) => count > 0);
}

/** Gold and diamonds are counted here; of all else the server says how much there is now. */
export function takeItems(notify: UseMagicNotify, items: readonly MagicCountInfo[]) {
  const { USER_DATA } = kl.DATACENTER;
  let othersChanged = false;
  for (const item of items) {
    if (fidOf(item) === EMagicFid.eFid_Gold) {
      USER_DATA.gold = countAfter(notify, USER_DATA.gold, item);
      EventMgr.emit(User.update_gold, USER_DATA.gold);
    } else if (fidOf(item) === EMagicFid.eFid_Diamond) {
      USER_DATA.diamond = countAfter(notify, USER_DATA.diamond, item);
      EventMgr.emit(User.update_diamond, USER_DATA.diamond);
    } else {
      othersChanged = true;
      markNew(notify, item);
      EventMgr.emit(Magic.magic_count_change, { notify, magicCountInfo: item });
    }
  }
  if (othersChanged) kl.NET.MAGIC_PROXY.magicInfoReq(EMagicReqType.eUserMagicList);
}

export function countAfter(notify: UseMagicNotify, before: number, { count }: MagicCountInfo) {
  const { eventType, isRepeated } = notify;
  if (isRepeated) return before;
  if (eventType === CAME) return before + count;
  return eventType === WENT ? Math.max(0, before - count) : before;
}

function markNew({ eventType }: UseMagicNotify, item: MagicCountInfo) {
  if (eventType !== CAME) return;
  kl.DATACENTER.USER_DATA.hasNewMagic = true;
  kl.DATACENTER.USER_DATA.hasNewPoint = isPoints(fidOf(item));
}

/*
 * Picks out what the store has for throwing and carries out a throw. throwProp takes the owned way
 * or, if lackFor finds enough money, the buying way; both send a request through replyTo and wait
 * for the event that fits it. A text that comes back from a helper is a refusal, and throwProp
 * shows it as a toast.
 */
import { singles, tens } from "../../common/game/thrownProps";
import { replyTo } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { EMagicFid } from "../../wire/items";
import type { MagicInfo, StoreMagicItem } from "../../wire/messages";
import { EBuyResult } from "../../wire/shop";

/** Why a purchase has failed. */
const REFUSALS: Partial<Record<number, string>> = {
  [EBuyResult.eTooLittle]: "金币不足，无法使用",
  [EBuyResult.eDailyLimit]: "今天已经不能再买了",
  [EBuyResult.eTooOften]: "太快了，请稍等一下",
};

/** After a throw a player still has more than so many times what the room asks for. */
const RESERVE = 2;

/** What the store has for throwing, in its order. */
export function propsOnOffer() {
  const { COMMON_DATA } = kl.DATACENTER;
  const among = (kinds: object) => (item: StoreMagicItem) => (item.magicInfo?.fid ?? 0) in kinds;
  return {
    singles: COMMON_DATA.getSTMagicX1().filter(among(singles)),
    tens: COMMON_DATA.getSTMagicX10().filter(among(tens)),
  };
}

/** Throws one that the player has, or else buys one for it. Everybody sees it fly when the server says so. */
export async function throwProp(item: StoreMagicItem, target: number) {
  const { magicInfo, exchMagicInfo } = item;
  if (!magicInfo || !target) return;
  // A thing without a price isn't thrown from the player's stock: it goes through lackFor, which
  // lets it pass, to the purchase.
  const isOwned = !!exchMagicInfo?.count && kl.DATACENTER.USER_DATA.getUserMagicCountByFid(magicInfo.fid) > 0;
  const refusal = isOwned
    ? await throwOwned(magicInfo, target)
    : (lackFor(item) ?? (await buyToThrow(item, target)));
  if (refusal) kl.POPLAYER_MGR?.showToast(refusal);
}

async function throwOwned({ fid, magicID: magicId }: MagicInfo, toUserId: number) {
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  const { gamePlayID: playId, buddyRoomInfo } = GAME_DATA;
  const thrown = { magicId, fid, toUserId, playId, roomNo: buddyRoomInfo?.roomNo ?? 0 };
  const { refusal } = await replyTo({
    answer: EventDefs.Guandan.interact_magic_use,
    // Throws of other players arrive as the same event, so the kind alone wouldn't tell that this
    // one is the answer.
    fits: (flying) => flying.fid === fid && USER_DATA.isMyUserId(flying.fromUserId),
    send: () => kl.NET.LOBBY_PROXY.useInteracMagicReq(thrown),
  });
  return refusal?.reason;
}

async function buyToThrow({ storeMagicID, storeID }: StoreMagicItem, targetUserId: number) {
  const { gamePlayID: playId, buddyRoomInfo } = kl.DATACENTER.GAME_DATA;
  const target = { playId, targetUserId, roomId: buddyRoomInfo?.roomNo ?? 0 };
  const { answer, refusal } = await replyTo({
    answer: EventDefs.Magic.buy_magic_result,
    fits: (bought) => bought.storeMagicID === storeMagicID && bought.storeID === storeID,
    send: () => kl.NET.MAGIC_PROXY.buyMagicReq(storeMagicID, storeID, 1, target),
  });
  // A refusal from replyTo comes first; otherwise the result is looked up, and one that REFUSALS
  // doesn't list gives no toast.
  return refusal?.reason ?? REFUSALS[answer?.[0].result ?? 0];
}

function lackFor({ exchMagicInfo }: StoreMagicItem): string | undefined {
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  const { count: price = 0, magicInfo } = exchMagicInfo ?? {};
  const floor = GAME_DATA.startData?.gameZoneInfo.fortuneMin ?? 0;
  if (price === 0) return undefined;
  if (magicInfo?.fid === EMagicFid.eFid_Diamond) {
    return USER_DATA.diamond < price ? "钻石不足，无法使用" : undefined;
  }
  // With a floor of 1000 and a price of 100, 2100 gold is refused and 2101 is enough. Diamonds
  // need no such reserve: the exact price will do.
  return USER_DATA.gold - price <= RESERVE * floor ? "金币不足，无法使用" : undefined;
}

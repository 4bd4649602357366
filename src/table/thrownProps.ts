import { kl } from "../core/kl";
import { EMagicFid } from "../wire/enums";
import type { StoreMagicItem } from "../wire/messages";

const SINGLES: readonly number[] = [
  EMagicFid.eFid_Gd_Flower,
  EMagicFid.eFid_Gd_Like,
  EMagicFid.eFid_Gd_Egg,
  EMagicFid.eFid_Gd_Brick,
  EMagicFid.eFid_Gd_QCL,
];
const TENS: readonly number[] = [
  EMagicFid.eFid_Gd_FlowerX10,
  EMagicFid.eFid_Gd_LikeX10,
  EMagicFid.eFid_Gd_EggX10,
  EMagicFid.eFid_Gd_BrickX10,
];

/** After a throw a player still has more than so many times what the room asks for. */
const RESERVE = 2;

/** What the store has for throwing, in its order. */
export function propsOnOffer() {
  const { COMMON_DATA } = kl.DATACENTER;
  const among = (kinds: readonly number[]) => (item: StoreMagicItem) =>
    kinds.includes(item.magicInfo?.fid ?? 0);
  return {
    singles: COMMON_DATA.getSTMagicX1().filter(among(SINGLES)),
    tens: COMMON_DATA.getSTMagicX10().filter(among(TENS)),
  };
}

/** Throws one that the player has, or else buys one for it. Everybody sees it fly when the server says so. */
export function throwProp(item: StoreMagicItem, target: number) {
  const { magicInfo, storeMagicID, storeID, exchMagicInfo } = item;
  if (!magicInfo || !target) return;
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  const { fid, magicID } = magicInfo;
  const { gamePlayID: playId, buddyRoomInfo } = GAME_DATA;
  const roomNo = buddyRoomInfo?.roomNo ?? 0;
  const isFree = !exchMagicInfo?.count;
  if (!isFree && USER_DATA.getUserMagicCountByFid(fid) > 0) {
    kl.NET.LOBBY_PROXY.useInteracMagicReq({ magicId: magicID, fid, toUserId: target, playId, roomNo });
    return;
  }
  const lack = lackFor(item);
  if (lack) kl.POPLAYER_MGR?.showToast(lack);
  else
    kl.NET.MAGIC_PROXY.buyMagicReq(storeMagicID, storeID, 1, {
      playId,
      targetUserId: target,
      roomId: roomNo,
    });
}

function lackFor({ exchMagicInfo }: StoreMagicItem): string | undefined {
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  const { count: price = 0, magicInfo } = exchMagicInfo ?? {};
  const floor = GAME_DATA.startData?.gameZoneInfo.fortuneMin ?? 0;
  if (price === 0) return undefined;
  if (magicInfo?.fid === EMagicFid.eFid_Diamond) {
    return USER_DATA.diamond < price ? "钻石不足，无法使用" : undefined;
  }
  return USER_DATA.gold - price <= RESERVE * floor ? "金币不足，无法使用" : undefined;
}

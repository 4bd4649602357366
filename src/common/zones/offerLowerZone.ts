import { ESuitGameZoneInfoState } from "../../cards/GameEnums";
import { kl } from "../../core/kl";
import { CommonDialogBtnText } from "../../core/popups/CommonDialogTexts";
import type { GameZoneInfo } from "../../wire/messages";
import type { Stop } from "../offers/Walk";
import { HallMgr } from "./HallMgr";

/** The zone in which a player can play who has too little gold for another one. */
export function lowerZone(zone: GameZoneInfo): GameZoneInfo | undefined {
  const { state, suitRoom } = HallMgr.instance.getSuitZoneData(zone);
  return state === ESuitGameZoneInfoState.eDegrade ? suitRoom : undefined;
}

/** Why the player can't play: he may have paid for gold that isn't there yet. */
const reason = (lack: string) => (kl.DATACENTER.COMMON_DATA.areGoodsOnTheirWay ? "购买的商品还没到账" : lack);

export const sayShort = () => kl.POPLAYER_MGR?.showToast(reason("金币不足!"));

/**
 * Leads to a lower zone whoever wants to, or wherever he can play by then. Where he has another chance in this one, he
 * may say so.
 */
export function offerLowerZone(
  zone: GameZoneInfo,
  play: (zone: GameZoneInfo) => void,
  rally?: () => void,
): Stop {
  const lower = lowerZone(zone);
  if (!lower) return undefined;
  return kl.POPLAYER_MGR?.showCommonDialog1({
    contentText: `${reason("金币不够啦")}，先去<color=#3068db><b>${lower.name}</b></color>练习下吧?`,
    leftBtnText: CommonDialogBtnText.go_train,
    leftCallback: () => play(HallMgr.instance.getSuitZoneData(zone).suitRoom ?? lower),
    rightBtnText: rally && CommonDialogBtnText.go_flag,
    rightCallback: rally,
    isLeftMain: !rally,
  });
}

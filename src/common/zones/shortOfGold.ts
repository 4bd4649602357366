import { ESuitGameZoneInfoState } from "../../cards/GameEnums";
import { type GamePopInfo, isBonusList } from "../../cards/postGame";
import { CommonDialogBtnText } from "../../core/CommonDialogTexts";
import { kl } from "../../core/kl";
import { getRoomType } from "../../core/utils/rooms";
import { EBonusListType } from "../../wire/kinds";
import type { GameZoneInfo, RspOtherBonusList } from "../../wire/messages";
import { HallMgr } from "./HallMgr";

/** The hall and the table have each their way into a zone. */
type Play = (zone: GameZoneInfo) => void;

export const NO_GOLD = "金币不足，今天的金币已领完，请明天再来~";

const GIFTS: readonly number[] = [EBonusListType.eNoGoldAddGift, EBonusListType.eNoGoldGift];

/**
 * Leads a player whose gold is too little for a zone to a lower one, else to the server's help of the day. False when
 * there is no way on. It stands in for the offers that will be made to him first.
 */
export function offerWayOn(play: Play, zone = kl.DATACENTER.GAME_DATA.zoneInfo): boolean {
  if (!zone || kl.DATACENTER.USER_DATA.gold >= zone.fortuneMin) return true;
  const { state, suitRoom } = HallMgr.instance.getSuitZoneData(zone);
  if (state !== ESuitGameZoneInfoState.eDegrade || !suitRoom) return offerHelp(zone);
  offerLowerZone(suitRoom, play);
  return true;
}

function offerLowerZone(zone: GameZoneInfo, play: Play): void {
  kl.POPLAYER_MGR?.showCommonDialog1({
    contentText: `金币不够啦，先去<color=#3068db><b>${zone.name}</b></color>练习下吧?`,
    rightBtnText: CommonDialogBtnText.go_train,
    rightCallback: () => play(zone),
  });
}

/** With the gift the player can go on in the lowest zone. Says whether there is one left today. */
function offerHelp({ playType }: GameZoneInfo): boolean {
  const { GAME_DATA, HALL_DATA } = kl.DATACENTER;
  const bonusInfo = GAME_DATA.getGamePopInfoQueue().find(isGift);
  const [zoneInfo] = HALL_DATA.getGameZoneInfoList(getRoomType({ playType }));
  if (!bonusInfo || !zoneInfo) return false;
  GAME_DATA.zoneInfo = zoneInfo;
  kl.POPLAYER_MGR?.showAwardResult({ bonusInfo, zoneInfo });
  return true;
}

const isGift = (info: GamePopInfo): info is RspOtherBonusList =>
  isBonusList(info) && GIFTS.includes(info.reqType);

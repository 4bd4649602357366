import { ESuitGameZoneInfoState, SuitGameZoneInfo } from "../../cards/GameEnums";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { CommonDialogBtnText, CommonDialogTitleText } from "../../core/popups/CommonDialogTexts";
import { readSubject } from "../../core/showSubject";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { ERoomType } from "../../core/TypeDefs";
import { admits, getRoomType } from "../../core/utils/rooms";
import { EBonusReqType } from "../../wire/bonuses";
import { ESubjectID } from "../../wire/help";
import type { GameZoneInfo } from "../../wire/messages";
import { EDismissType } from "../../wire/rooms";
import { EGameWinType } from "../../wire/table";

declare module "../../core/EventDefs" {
  interface EventArgs {
    "Dialog.show_exchange_dialog": [occasion?: MallOccasion];
  }
}

/** From where the mall is opened, and which of its currencies the player has in mind. */
export interface MallOccasion {
  from: number;
  fid?: number;
}

const DISMISSALS: Readonly<Record<number, string>> = {
  [EDismissType.ePlayedOut]: "房间打完已解散",
  [EDismissType.eByMaster]: "房间已被房主解散",
  [EDismissType.eMasterAway]: "房主离开超时解散",
  [EDismissType.ePlayerAway]: "玩家离开超时解散",
};

const { eNormal, eUpgrade, eDegrade, eBankruptcy, eUnknown } = ESuitGameZoneInfoState;

/** Finds the game zone that suits the player's gold. The zones of a play type rise with their stakes. */
export class HallMgr {
  static readonly instance = new HallMgr();

  /** The richest zone first; a player whom none suits is offered the poorest. */
  getAllSuitZoneInfo(type: ERoomType = ERoomType.eClassicRoom): GameZoneInfo[] {
    const zones = zonesOf(type);
    const suiting = zones.filter(suits).reverse();
    return suiting.length > 0 ? suiting : zones.slice(0, 1);
  }

  getBestSuitZoneInfo(type?: ERoomType): GameZoneInfo | undefined {
    return this.getAllSuitZoneInfo(type)[0];
  }

  /** For a quick start: where the player was last, or the best zone of that play type. */
  findLastSuitGameZone(): GameZoneInfo | undefined {
    const { COMMON_DATA, HALL_DATA } = kl.DATACENTER;
    if (HALL_DATA.defaultPlayType === 0) return undefined;
    const stored = COMMON_DATA.getLastZoneInfo();
    const last = stored && stored.playTpe > 0 ? stored : undefined;
    const zones = this.getAllSuitZoneInfo(
      getRoomType({ playType: last?.playTpe ?? HALL_DATA.defaultPlayType }),
    );
    return zones.find(({ zoneAdaptID }) => zoneAdaptID === last?.zoneAdaptID) ?? zones[0];
  }

  getNewUserZoneInfo(): GameZoneInfo | undefined {
    return zonesOf(ERoomType.eClassicRoom)[0];
  }

  /** Whether the player may play in the zone, and where he should instead. */
  getSuitZoneData(zone = kl.DATACENTER.GAME_DATA.zoneInfo): SuitGameZoneInfo {
    if (zone?.zoneWin !== EGameWinType.eGold) return new SuitGameZoneInfo(eUnknown, zone);
    if (suits(zone)) return new SuitGameZoneInfo(eNormal, zone);
    const best = this.getBestSuitZoneInfo(getRoomType(zone));
    if (!best || !suits(best)) return new SuitGameZoneInfo(eBankruptcy, zone);
    if (best.zoneAdaptID === zone.zoneAdaptID) return new SuitGameZoneInfo(eNormal, best);
    return new SuitGameZoneInfo(best.fortuneMin > zone.fortuneMin ? eUpgrade : eDegrade, best);
  }

  /** The next richer zone that the player can afford. */
  getNextSuitZoneInfo(zone: GameZoneInfo): GameZoneInfo | undefined {
    const zones = zonesOf(getRoomType(zone));
    const at = zones.findIndex(({ zoneAdaptID }) => zoneAdaptID === zone.zoneAdaptID);
    if (at < 0) return undefined;
    return zones.slice(at + 1).find((next) => next.fortuneMin > zone.fortuneMin && suits(next));
  }

  getDismissDesc(type: number, userId = 0): string {
    if (type === EDismissType.eByMaster && kl.DATACENTER.USER_DATA.isMyUserId(userId)) return "房间解散成功";
    return DISMISSALS[type] ?? "房间已解散";
  }

  /** The player's own entry in his team, or his partner's. */
  getTeamPlayer<Player extends { userId: number }>(
    { player1, player2 }: { player1?: Player; player2?: Player },
    own = true,
  ): Player | undefined {
    const { USER_DATA } = kl.DATACENTER;
    return [player1, player2].find((player) => player && USER_DATA.isMyUserId(player.userId) === own);
  }

  showMatchRule(contentText: string): void {
    kl.POPLAYER_MGR?.showCommonDialog2({ title: CommonDialogTitleText.match_rule, contentText });
  }

  /** Opens the points store, whose agreement the player accepts once. */
  showExchangeDialog(occasion?: MallOccasion): void {
    if (LocalStorageMgr.getBoolean(StorageKeys.Global.exchange_agree)) {
      EventMgr.emit(EventDefs.Dialog.show_exchange_dialog, occasion);
      return;
    }
    readSubject(ESubjectID.eExchangeIntegral, (text) => askForAgreement(text, occasion));
  }
}

const zonesOf = (type: ERoomType) => kl.DATACENTER.HALL_DATA.getGameZoneInfoList(type);

const suits = (zone: GameZoneInfo) => admits(zone, kl.DATACENTER.USER_DATA.gold);

function askForAgreement(contentText: string, occasion?: MallOccasion): void {
  kl.POPLAYER_MGR?.showBigTextDialog({
    title: `${kl.CONFIG.GAME_NAME}积分及积分商城用户使用协议`,
    contentText,
    leftBtnText: CommonDialogBtnText.disagree,
    rightBtnText: CommonDialogBtnText.agree,
    rightCallback: () => {
      LocalStorageMgr.setItem(StorageKeys.Global.exchange_agree, "true");
      EventMgr.emit(EventDefs.Dialog.show_exchange_dialog, occasion);
      kl.NET.OTHERMSG_PROXY.otherBonusReq(EBonusReqType.eFirstVisitIntegralShopAward);
    },
  });
}

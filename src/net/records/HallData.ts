import { kl } from "../../core/kl";
import { ERoomType } from "../../core/TypeDefs";
import { getRoomType } from "../../core/utils/rooms";
import { EBonusListType } from "../../wire/bonuses";
import type {
  GamePlayTypeInfo,
  GameZoneInfo,
  ModuleEntryInfo,
  RespChargeMenuItemList,
  RspGamePlayTypeMsg,
  RspModuleEntryInfo,
  RspOtherBonusList,
} from "../../wire/messages";

/** Below this much gold a player counts as bankrupt where no zone says otherwise. */
const POOR = 1000;

/** Where a list of video offers is kept. */
const OFFERS: Partial<Record<number, "overBonusInfo" | "bankruptcyBonusInfo" | "hallVideoBonusInfo">> = {
  [EBonusListType.eWinVideoAdGold]: "overBonusInfo",
  [EBonusListType.eLoseVideoAd]: "overBonusInfo",
  [EBonusListType.eLoseVideoAdForNewUser]: "overBonusInfo",
  [EBonusListType.eBrokenDoubleVideoAd]: "bankruptcyBonusInfo",
  [EBonusListType.eBrokenDoubleVideoAdForNewUser]: "bankruptcyBonusInfo",
  [EBonusListType.eHallVideoAd]: "hallVideoBonusInfo",
};

/** What the hall is built from, as the server sent it last. */
export class HallData {
  readonly gameZoneInfoMap = new Map<ERoomType, GameZoneInfo[]>();
  playTypeMsgList: GamePlayTypeInfo[] = [];
  /** By their category. A player who comes back to the hall finds it as he left it. */
  readonly moduleEntryMap = new Map<number, RspModuleEntryInfo>();
  readonly matchEntryInfoMap = new Map<number, ModuleEntryInfo>();
  hasPrizeMatchEntry = false;
  /** 0 until a zone list has come. */
  defaultPlayType = 0;
  /** The zone that the player has tapped and is being matched for. */
  clickZoneInfo?: GameZoneInfo;

  overBonusInfo?: RspOtherBonusList;
  bankruptcyBonusInfo?: RspOtherBonusList;
  hallVideoBonusInfo?: RspOtherBonusList;
  zoneFastChargeMenuInfo?: RespChargeMenuItemList;

  private readonly bankruptcyValue = new Map<ERoomType, number>();

  saveGameZoneInfo(zone: GameZoneInfo): void {
    const type = getRoomType(zone);
    this.gameZoneInfoMap.set(type, [...this.getGameZoneInfoList(type), zone]);
  }
  clearGameZoneInfo(): void {
    this.gameZoneInfoMap.clear();
  }
  getGameZoneInfoList(type: ERoomType): readonly GameZoneInfo[] {
    return this.gameZoneInfoMap.get(type) ?? [];
  }
  findGameZoneInfo(type: ERoomType, zoneId: number) {
    return this.getGameZoneInfoList(type).find(({ zoneAdaptID }) => zoneAdaptID === zoneId);
  }
  get hasGameZoneInfoList() {
    return this.gameZoneInfoMap.size > 0;
  }

  savePlayTypeMsg(answer: RspGamePlayTypeMsg): void {
    this.playTypeMsgList = [...answer.gameTypeInfo];
  }

  saveMatchEntryInfo(entry: ModuleEntryInfo): void {
    this.matchEntryInfoMap.set(entry.moduleId, entry);
  }
  getMatchEntryInfo(moduleId: number) {
    return this.matchEntryInfoMap.get(moduleId);
  }
  hasMatchEntryInfo(moduleId: number) {
    return this.matchEntryInfoMap.has(moduleId);
  }
  getMatchEntryModuleIds(): number[] {
    return [...this.matchEntryInfoMap.keys()].sort((a, b) => a - b);
  }
  clearMatchEntryInfo(): void {
    this.matchEntryInfoMap.clear();
  }

  /** For lists that arrive while no game is on; the game keeps its own. */
  saveVideoAdInfo(list: RspOtherBonusList): void {
    const offer = OFFERS[list.reqType];
    if (!offer || (offer === "overBonusInfo" && !kl.CONFIG.USE_VIDEO_AD)) return;
    this[offer] = list;
  }

  clear(): void {
    this.clickZoneInfo = undefined;
  }

  /** The gold below which a player of these rooms is bankrupt. The first answer holds for the whole run. */
  getBankruptcyValue(type: ERoomType = ERoomType.eClassicRoom): number {
    const known = this.bankruptcyValue.get(type);
    if (known !== undefined) return known;
    const own = this.getGameZoneInfoList(type);
    const zones = own.length ? own : this.getGameZoneInfoList(ERoomType.eClassicRoom);
    const entries = zones.map(({ fortuneMin }) => fortuneMin).filter((gold) => gold > 0);
    const value = entries.length ? Math.min(...entries) : POOR;
    this.bankruptcyValue.set(type, value);
    return value;
  }
}

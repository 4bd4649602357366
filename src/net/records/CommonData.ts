import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { ENetType } from "../../core/TypeDefs";
import { calendar, formatDate } from "../../core/utils/dates";
import { getOSInfo } from "../../core/utils/device";
import { isNumber, parseJson, recordOf } from "../../core/utils/json";
import { scenes } from "../../engine";
import type {
  ChargeMenuItemInfo,
  GameZoneInfo,
  MagicStoreDept,
  RespChargeMenuItemList,
  RespMagicInfo,
  RespMagicStoreDeptList,
  RespStoreMagicList,
  RspNoticeMsgList,
} from "../../wire/messages";
import { EStoreType } from "../../wire/shop";
import { hiddenItemFor, itemsAtPlaces, suitableCharge, suitableItem } from "./storeOffers";
import { goBuyTicket } from "./ticketPurchase";

/** Where shares of the game lead to and what they say. */
export interface ShareText {
  title: string;
  url: string;
}

/** How far a purchase for money has come. */
export interface PurchaseUnderWay {
  readonly step: "asking" | "ordering" | "paying" | "paid" | "late";
  readonly isPaid: boolean;
}

/** The last zone as it is stored; "playTpe" is what devices have had in their storage all along. */
const isLastZone = recordOf({ playTpe: isNumber, zoneAdaptID: isNumber });

const NET_TYPES: Partial<Record<string, ENetType>> = {
  wifi: ENetType.eWifi,
  "4g": ENetType.e4g,
  "3g": ENetType.e3g,
  "2g": ENetType.e2g,
};

/** What the whole app knows of this run: the server's clock, the device, the store and the offers. */
export class CommonData {
  /** What the server's clock is ahead of the device's, in milliseconds. */
  theDifTime = 0;

  lastSceneName = "";
  loginTimes = 0;
  isFirstInHallScene = true;
  isPopLoginPop = false;

  networkTypeName = "unkown";
  terminalInfo = getOSInfo();
  versionCode = "0";
  WXAppInstalled = true;
  /** The season's table background. */
  themeIdx = 0;

  /** Nothing until the server has sent the mall's menu. */
  mallMenuInfo?: RespChargeMenuItemList;
  chargeMenuInfoSurpriseGift?: ChargeMenuItemInfo;
  chargeMenuInfoSurpriseGiftList: ChargeMenuItemInfo[] = [];
  chargeMenuInfoSurpriseGiftIndex = 0;
  firstRechargeBigGiftPackageList: ChargeMenuItemInfo[] = [];
  firstRechargeBigGiftPackageIndex = 0;
  /** Milliseconds left when the offer came, and the server's time then. */
  firstRechargeBigGiftRemainTime = { ms: 0, st: 0 };
  chargeMenuInfoLimitedTimeDiscount?: ChargeMenuItemInfo[];
  chargeActivityMenuList?: ChargeMenuItemInfo[];

  /** Each until its goods are there or nothing has come of it, the newest last. */
  purchases: readonly PurchaseUnderWay[] = [];

  noticeMsgList?: RspNoticeMsgList;
  weChatShareInfo: Partial<Record<"hall" | "game2er" | "game3er", ShareText>> = {};

  readonly goBuyTicket = goBuyTicket;

  private readonly magicInfoFidMap = new Map<number, RespMagicInfo>();
  private readonly magicInfoMagicIdMap = new Map<number, RespMagicInfo>();
  private readonly storeMagicList = new Map<string, RespStoreMagicList>();
  private readonly storeDeptItems = new Map<number, MagicStoreDept>();
  private readonly subjectsData = new Map<number, string>();
  private replayIdArr: number[] = [];
  private nextSortKey = 1000;

  /** The server's clock, in milliseconds. */
  get nowTime() {
    return Date.now() + this.theDifTime;
  }
  set nowTime(time: number) {
    this.theDifTime = time - Date.now();
  }
  get nowDate() {
    return new Date(this.nowTime);
  }
  get serverTimeFormatDate() {
    return formatDate(this.nowTime, "yyyy-MM-dd");
  }
  /** Monday 1 to Sunday 7. */
  get weekDay() {
    return calendar.weekDay(this.nowTime);
  }
  get currentMonth() {
    return Number(formatDate(this.nowTime, "MM"));
  }

  get networkType(): ENetType {
    return NET_TYPES[this.networkTypeName.toLowerCase()] ?? ENetType.eUnkown;
  }

  isGameScene(): boolean {
    return scenes.current === "GameScene";
  }

  /** Whether the player has paid for something that isn't there yet. */
  get areGoodsOnTheirWay() {
    return this.purchases.some(({ isPaid }) => isPaid);
  }

  /** The same, and so lately that it may come at any moment. */
  get areGoodsDue() {
    return this.purchases.some(({ step }) => step === "paid");
  }

  /** Another number at each reading, for things that have to be kept in their order. */
  get sortKey() {
    return this.nextSortKey++;
  }

  getLastZoneInfo() {
    return parseJson(LocalStorageMgr.getItem(StorageKeys.User.last_play_zone_info), isLastZone, "last zone");
  }
  saveLastZoneInfo(zone: Pick<GameZoneInfo, "playType" | "zoneAdaptID"> | undefined): void {
    if (!zone) return;
    const stored = { playTpe: zone.playType, zoneAdaptID: zone.zoneAdaptID };
    LocalStorageMgr.setItem(StorageKeys.User.last_play_zone_info, stored);
  }

  /** The plays of a duplicate room that are to be looked at. */
  getReplayId(): readonly number[] {
    return this.replayIdArr;
  }
  pushReplayId(playId = 0): void {
    if (playId > 0) this.replayIdArr.push(playId);
  }
  resetReplayIdArr(): void {
    this.replayIdArr = [];
  }

  setMagicInfo(answer: RespMagicInfo): void {
    if (!answer.magicInfo) return;
    this.magicInfoFidMap.set(answer.magicInfo.fid, answer);
    this.magicInfoMagicIdMap.set(answer.magicInfo.magicID, answer);
  }
  getMagicInfoWithFid(fid: number) {
    return this.magicInfoFidMap.get(fid);
  }
  getMagicInfoWithMagicId(magicID: number) {
    return this.magicInfoMagicIdMap.get(magicID);
  }

  saveStoreMagicList(answer: RespStoreMagicList): void {
    this.storeMagicList.set(`${answer.storeType}:${answer.deptId}`, answer);
  }
  getStoreMagicList(storeType: EStoreType, deptId: number) {
    return this.storeMagicList.get(`${storeType}:${deptId}`);
  }
  getStoreMagicItem(storeType: EStoreType, deptId = 0) {
    return this.getStoreMagicList(storeType, deptId)?.magicItem ?? [];
  }
  getSTMagicX1() {
    return itemsAtPlaces(this.getStoreMagicItem(EStoreType.eST_Magic), 1);
  }
  getSTMagicX10() {
    return itemsAtPlaces(this.getStoreMagicItem(EStoreType.eST_Magic), 0);
  }
  getStoreMagicItemFastCrg(price: number, storeType: EStoreType, deptId = 0) {
    return hiddenItemFor(this.getStoreMagicItem(storeType, deptId), price);
  }
  getSuitableStoreMagic(shortfall: number, storeType: EStoreType, hiddenOnly = false) {
    return suitableItem(this.getStoreMagicItem(storeType), shortfall, hiddenOnly);
  }
  getSuitableChargeDiamond(shortfall: number) {
    return this.mallMenuInfo && suitableCharge(this.mallMenuInfo.menuItemList, shortfall);
  }

  setStoreDept(answer: RespMagicStoreDeptList | undefined): void {
    for (const dept of answer?.dept ?? []) this.storeDeptItems.set(dept.deptID, dept);
  }
  getStoreDept(deptID: number) {
    return this.storeDeptItems.get(deptID);
  }

  storeSubjectsData(subjectId: number, text: string): void {
    this.subjectsData.set(subjectId, text);
  }
  getSubjectsData(subjectId: number): string {
    return this.subjectsData.get(subjectId) ?? "";
  }
}

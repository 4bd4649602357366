import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import type { Award } from "../../core/popups/awards";
import { EPopUpScene, type EReddotType, isDressUp } from "../../core/TypeDefs";
import { DAY_MS } from "../../core/utils/dates";
import { EGender, EHeadId } from "../../wire/accounts";
import { EItemResult, EMagicFid, EUseMagicReq, IN_USE } from "../../wire/items";
import type {
  ChargeMenuItemInfo,
  GuandanUserInfo,
  MagicCountInfo,
  RespLoginMsg,
  RespUseMagic,
  RespUserMagicInfo,
  StoreMagicItem,
  UserMagicInfo,
  UserMYCardInfo,
  UserPrivilegeCards,
  UserVipInfo,
} from "../../wire/messages";
import { countOf, firstToExpire, heldWith, remainingMs } from "./heldItems";
import { activate, type CardKind, isValidCard } from "./privilegeCards";
import { nicknameColorOf, privilegesOf } from "./vipPrivileges";

declare module "../../core/EventDefs" {
  interface EventArgs {
    "User.month_card_award": [card: { isMonthCardValid: boolean; data: UserMYCardInfo | undefined }];
  }
}

/** What a link, a restart or a partner hands to a start of the app. */
export interface EnterParam {
  roomNo?: number;
  matchId?: number;
  matchPwd?: string;
  teamNo?: number;
  /** "ToMatch", "MatchList", "PrizeMatchList" or "QuickStart". */
  toScene?: string;
  reward?: number;
  inviteUserId?: number;
  launchSign?: string;
  launchMatchId?: number;
  launchTicketId?: number;
}

export interface RegisterAward extends Award {
  times: number;
}

/** A store item to buy as soon as the diamonds for it arrive. */
export interface StoreExchange {
  chargeMenu: ChargeMenuItemInfo;
  storeItem: StoreMagicItem;
  diamondCnt: number;
}

/** When pop-ups greet the player. */
export type PopUpMoment =
  typeof EPopUpScene.eLogin | typeof EPopUpScene.eEnterGameZone | typeof EPopUpScene.eReturnGameZone;

function perMoment<T>(): Record<PopUpMoment, T[]> {
  return { [EPopUpScene.eLogin]: [], [EPopUpScene.eEnterGameZone]: [], [EPopUpScene.eReturnGameZone]: [] };
}

/**
 * The player of this session. Proxies write it from the server's answers, every screen reads it. It outlives
 * a login: the next one overwrites what its answers carry.
 */
export class UserData {
  /** 0 while nobody is logged in. */
  userID = 0;
  /** The platform asks the player who he is, and tells it even if the connection breaks meanwhile. */
  isAtPlatformLogin = false;
  pwd = "";
  nickname = "";
  wxOpenID = "";
  session_key = "0";
  user_ip = "127.000.000.001";
  gender: EGender = EGender.eMale;
  regionStr = "中国";
  /** Changes with the head picture, so that no cache shows the old one. */
  updateTime = 0;
  userInfo?: GuandanUserInfo;
  /** Server time of `userInfo`. */
  refreshUserInfoTime = 0;
  rspLogin?: RespLoginMsg;
  /** 2 on a first start, 3 on the first of a day, else 0. */
  firstLoginFlag = 0;

  gold = 0;
  diamond = 0;
  charm = 0;
  /** What a new player gets for his registration, until its gold rains. */
  registerAward?: RegisterAward;
  /** So much of that gold is still to rain. He can play for it already. */
  registerGold = 0;
  /** What he owned before a draw that goes on. */
  beforeDraw?: { gold: number; diamond: number };

  userMagicInfoList: UserMagicInfo[] = [];
  hasNewMagic = false;
  hasNewPoint = false;
  /** The real goods that were bought last, 0 once their award has been shown. */
  buyUserMagicId?: number;
  videoAdCardMagicCountInfo?: MagicCountInfo;
  userStoreExchangeData?: StoreExchange;
  /** 1 where the mini game may charge on iOS. */
  hasIosRechargeOpened = 0;

  readonly theMaxGrade = 12;
  userVipInfo?: UserVipInfo;
  /** The grade that the player has been told of, -1 before the first answer. */
  userLastVipGrade = -1;
  userPrivilegeCards?: UserPrivilegeCards;
  /** Of which day its cards tell, once somebody has asked. */
  private cardsDay = "";

  enterParam: EnterParam = {};
  /** Who shared the link that this start came from. */
  inviteUserId = 0;
  wxShareAwardDesc = "";

  unreadMailNum = 0;
  todayIsSignin = false;
  hasSendedSetting = false;
  isFirstSeqBomb = false;
  isExitGameAndReturnGameZoneList = false;
  readonly userReddotData = new Map<EReddotType, 0 | 1>();

  /** The server's pop-ups for each moment, with their pictures and parameters. */
  readonly popUpIdsMap = perMoment<number>();
  readonly popUpPicsMap = perMoment<string>();
  readonly popUpParamsMap = perMoment<string>();

  private icon: number = EHeadId.eNone;

  /** The gold that he sees. */
  get shownGold() {
    return this.beforeDraw?.gold ?? Math.max(0, this.gold - this.registerGold);
  }
  get shownDiamond() {
    return this.beforeDraw?.diamond ?? this.diamond;
  }

  get iconID() {
    return this.icon;
  }
  set iconID(id: number) {
    if (id >= 0) this.icon = id;
  }

  /** Ids arrive as numbers and as texts. An absent id is nobody's. */
  isMyUserId(id: number | string | undefined): boolean {
    return id !== undefined && id !== "" && Number(id) === this.userID;
  }

  isBindWxOpenID() {
    return this.wxOpenID !== "";
  }

  get headFrameId() {
    return this.userInfo?.userInfo?.headID ?? 0;
  }
  get chatFrameId() {
    return this.userInfo?.userInfo?.chatFrameId ?? 0;
  }
  get cardFrameId() {
    return this.userInfo?.userInfo?.cardFrameId ?? 0;
  }

  getRegDays(): number {
    const registered = this.userInfo?.newUserExtInfo?.regTime ?? 0;
    return Math.floor((kl.DATACENTER.COMMON_DATA.nowTime - registered) / DAY_MS);
  }

  putPopUps(moment: PopUpMoment, ids: number[] = [], pics: string[] = [], params: string[] = []): void {
    this.popUpIdsMap[moment] = ids;
    this.popUpPicsMap[moment] = pics;
    this.popUpParamsMap[moment] = params;
  }

  putUserMagicList(items: readonly UserMagicInfo[] = []): void {
    this.userMagicInfoList = [...items];
  }

  /** Only an item that is held already takes the answer over. */
  updateUserMagicInfo(answer: RespUserMagicInfo | undefined): void {
    const item = answer?.result === EItemResult.eDone ? answer.magicInfo : undefined;
    const index = this.userMagicInfoList.findIndex(({ userMagicID }) => userMagicID === item?.userMagicID);
    if (item && index >= 0) this.userMagicInfoList[index] = item;
  }

  /** Of each kind of clothes one is worn at most. */
  changeClothes({ type, result, userMagicID }: RespUseMagic): void {
    const changed = this.getUserMagicByUserMagicID(userMagicID);
    if (!changed || result !== EItemResult.eDone || !isDressUp(changed)) return;
    const isWorn = type === EUseMagicReq.eUse;
    for (const item of this.userMagicInfoList) if (isWorn && item.fid === changed.fid) item.status = 0;
    changed.status = isWorn ? IN_USE : 0;
  }

  removeUserMagic(userMagicID: number, count: number): void {
    const item = this.getUserMagicByUserMagicID(userMagicID);
    if (!item) return;
    item.magicCount -= count;
    if (item.magicCount <= 0) this.userMagicInfoList.splice(this.userMagicInfoList.indexOf(item), 1);
  }

  /** Also finds an item that is worn or in use. */
  getUserMagicByUserMagicID(userMagicID: number) {
    return this.userMagicInfoList.find((item) => item.userMagicID === userMagicID);
  }
  getUserMagicListByMagicId(magicID: number) {
    return heldWith(this.userMagicInfoList, "magicID", magicID);
  }
  getUserMagicListByFid(fid: number) {
    return heldWith(this.userMagicInfoList, "fid", fid);
  }
  getUserMagicCountByMagicId(magicID: number) {
    return countOf(this.getUserMagicListByMagicId(magicID));
  }
  getUserMagicCountByFid(fid: number) {
    return countOf(this.getUserMagicListByFid(fid));
  }

  /** Card recorders come by use and by time. */
  getTimesCardRecorderCount() {
    return this.getUserMagicCountByFid(EMagicFid.eFid_Gd_JPQ_CNT);
  }
  getLastTimesCardRecorder() {
    return firstToExpire(this.getUserMagicListByFid(EMagicFid.eFid_Gd_JPQ_CNT));
  }
  getDurationCardRecorder() {
    return this.getUserMagicListByFid(EMagicFid.eFid_Gd_JPQ_DUR)[0];
  }

  getPlayAnyWayCardRemainMS() {
    return remainingMs(this.getUserMagicListByFid(EMagicFid.eFid_PLAY_ANYWAY_Card)[0]);
  }
  getAdCardRemainMS() {
    return remainingMs(this.getUserMagicListByFid(EMagicFid.eFid_AD_Card)[0]);
  }
  isAdCardValid() {
    return this.getAdCardRemainMS() > 0;
  }
  haveInteractMagicQcl() {
    return this.getUserMagicCountByFid(EMagicFid.eFid_Gd_QCL) > 0;
  }

  putUserReddotFlag(type: EReddotType): void {
    this.userReddotData.set(type, 1);
  }
  removeUserReddotFlag(type: EReddotType): void {
    this.userReddotData.set(type, 0);
  }
  getUserReddotFlag(type: EReddotType): boolean {
    return this.userReddotData.get(type) === 1;
  }

  get userVipGrade() {
    return Math.min(this.userVipInfo?.vipGrade ?? 0, this.theMaxGrade);
  }
  isVipValid() {
    return (this.userVipInfo?.expTime ?? 0) >= kl.DATACENTER.COMMON_DATA.nowTime;
  }

  /** By how much VIP multiplies the gold that diamonds buy. */
  getUserVipExchangeGold(): number {
    return (this.isVipValid() && privilegesOf(this.userVipInfo, this.userVipGrade)?.exchangeGold) || 1;
  }

  /** Of others only the grade is known; the player himself loses his colour with his VIP time. */
  getUserVipNicknameColor(
    grade = this.userVipGrade,
    defaultColor?: string,
    userId: number | string = this.userID,
  ) {
    const expired = this.isMyUserId(userId) && !this.isVipValid();
    return nicknameColorOf(expired ? 0 : grade, defaultColor);
  }

  /** Tells of a new VIP grade, of each once. What the player has had all along is no news. */
  checkVipGradeUpAndTriggerEvent(): void {
    if (!this.userVipInfo || this.userVipGrade <= this.userLastVipGrade) return;
    this.userLastVipGrade = this.userVipGrade;
    EventMgr.emit(EventDefs.User.user_vip_grade_up);
  }

  setUserPrivilegeCards(cards?: UserPrivilegeCards): void {
    this.userPrivilegeCards = cards;
    this.cardsDay = "";
  }
  /** Each day brings a new award. */
  getCardInfo(kind: CardKind) {
    const { monthCard, yearCard } = this.userPrivilegeCards ?? {};
    const today = kl.DATACENTER.COMMON_DATA.serverTimeFormatDate;
    if (this.cardsDay && this.cardsDay !== today) {
      for (const card of [monthCard, yearCard]) if (card) card.dailyRecept = false;
    }
    this.cardsDay = today;
    return kind === "monthCard" ? monthCard : yearCard;
  }
  isCardValid(kind: CardKind): boolean {
    return isValidCard(this.getCardInfo(kind));
  }
  /** Whether it has something for the player today. */
  isCardAwardDue(kind: CardKind): boolean {
    return this.isCardValid(kind) && !this.getCardInfo(kind)?.dailyRecept;
  }
  activateCard(kind: CardKind): void {
    const card = this.getCardInfo(kind);
    if (!card) return;
    activate(card, kind);
    this.tellOfCards();
  }
  updateCardAwardStatus(kind: CardKind, received = true): void {
    const card = this.getCardInfo(kind);
    if (!card) return;
    card.dailyRecept = received;
    this.tellOfCards();
  }
  private tellOfCards(): void {
    const data = this.getUserMonthCardInfo();
    EventMgr.emit(EventDefs.User.month_card_award, { isMonthCardValid: isValidCard(data), data });
  }

  getUserMonthCardInfo() {
    return this.getCardInfo("monthCard");
  }
  isMonthCardValid(): boolean {
    return this.isCardValid("monthCard");
  }
  isYearCardValid(): boolean {
    return this.isCardValid("yearCard");
  }
  /** A year card brings all that a month card does. */
  hasPrivilegeCard(): boolean {
    return this.isMonthCardValid() || this.isYearCardValid();
  }
  activateMonthCard(): void {
    this.activateCard("monthCard");
  }
}

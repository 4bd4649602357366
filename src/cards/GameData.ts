import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import type { GradeUpAward } from "../core/popups/awards";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { tableNoOf } from "../core/utils/seats";
import type { DealRules } from "../rules";
import { EBonusListType } from "../wire/bonuses";
import type { EHallMiddleIconType } from "../wire/hall";
import type {
  ChargeMenuItemInfo,
  GamePlayTypeInfo,
  GameZoneChat,
  GameZoneInfo,
  GDBuddyTableStandings,
  GuandanUserInfo,
  RespChargeMenuItemList,
  RspGDBuddyRoomDismissInfo,
  RspGDBuddyRoomInfo,
  RspOtherBonusList,
  UserMagicInfo,
} from "../wire/messages";
import { isDuplicateRule } from "../wire/rooms";
import { PRESET_CHAT } from "../wire/table";
import { setCurrentDeal } from "./deal";
import { SEATS_AT_A_TABLE } from "./GameEnums";
import type { GameOverData } from "./GameOverData";
import type { GameStartData } from "./GameStartData";
import { MatchRecords } from "./MatchRecords";
import { type GamePopInfo, isBonusList, isChargeMenu, isItemNotice, isLasting, mayWait } from "./postGame";
import { Visit } from "./Visit";

const DIRECTIONS = ["东", "北", "西", "南"];

type VideoOffer = "overBonusInfo" | "bankruptcyBonusInfo";

const VIDEO_OFFERS: Partial<Record<number, VideoOffer>> = {
  [EBonusListType.eWinVideoAdGold]: "overBonusInfo",
  [EBonusListType.eWinDirectGold]: "overBonusInfo",
  [EBonusListType.eLoseVideoAd]: "overBonusInfo",
  [EBonusListType.eLoseVideoAdForNewUser]: "overBonusInfo",
  [EBonusListType.eNoGoldVideoAdGift]: "overBonusInfo",
  [EBonusListType.eBrokenDoubleVideoAd]: "bankruptcyBonusInfo",
  [EBonusListType.eBrokenDoubleVideoAdForNewUser]: "bankruptcyBonusInfo",
};

/** The deal at the table, what waits for its end, and what the screens around it tell each other. */
export class GameData extends MatchRecords implements DealRules {
  startData: GameStartData | undefined;
  /** A recorded deal that is being replayed; it comes before the deal at the table. */
  replayData: GameStartData | undefined;
  overData: GameOverData | undefined;
  zoneInfo: GameZoneInfo | undefined;
  /** What each of the player's deals is won by, an `EGameWinType`, also when he has left it. */
  readonly winTypes = new Map<number, number>();

  /** The friends' room that the player is in, and the match in which he watches others. */
  readonly roomVisit = new Visit();
  readonly matchVisit = new Visit();
  /** The room in which he has a seat, perhaps without being there, or watches. */
  buddyRoomInfo: RspGDBuddyRoomInfo | undefined;
  buddyRoomInfoDuplicate: RspGDBuddyRoomInfo | undefined;
  dismissInfo: RspGDBuddyRoomDismissInfo | undefined;
  /** The own table's results in a duplicate room. */
  buddyRoomStandingsSelf: GDBuddyTableStandings | undefined;
  /** Which table of a duplicate room is watched. */
  lookPlayTableNo = 1;

  readonly userInfoDic = new Map<number, GuandanUserInfo>();
  gameChatList: GameZoneChat[] = [];
  /** When the player has said his last phrase. */
  saidAt = Number.NEGATIVE_INFINITY;
  /** Seconds that a chat bubble stays. */
  readonly gameChatShowDuration = 5;

  /** The card recorder that the player has chosen for this deal. */
  cardRecodMagicInfo: UserMagicInfo | undefined;
  /** What the last deal cost, by which the next one is known for a higher or a lower room. */
  gameTaxPrevixRoom = 0;

  /** Which list the hall opens for a player who comes from a table. */
  goHallZoneListInfo: { type: EHallMiddleIconType; typeInfo: GamePlayTypeInfo } | undefined;

  /** A new VIP grade, to be told after the deal. */
  gradeUpAwardParam: GradeUpAward | undefined;
  overBonusInfo: RspOtherBonusList | undefined;
  bankruptcyBonusInfo: RspOtherBonusList | undefined;
  loseFastChargeMenuItemInfo: ChargeMenuItemInfo | undefined;
  private gamePopInfoQueue: GamePopInfo[] = [];

  constructor() {
    super();
    setCurrentDeal(this);
  }

  get level() {
    return this.replayData?.level || this.startData?.level || 2;
  }
  get bombSequence() {
    return (this.replayData ?? this.startData)?.isBombSeq ?? false;
  }

  get gamePlayID() {
    return this.startData?.gamePlayID ?? 0;
  }
  get matchId() {
    return this.startData?.matchId ?? 0;
  }
  get instMatchID() {
    return this.startData?.instMatchID ?? 0;
  }
  get roomId() {
    return this.startData?.roomId ?? 0;
  }
  get isInviteRoom() {
    return this.startData?.isInviteRoom ?? false;
  }
  get isInstMatch() {
    return this.startData?.isInstMatch ?? false;
  }
  get isPrizeMatch() {
    return this.startData?.isPrizeMatch ?? false;
  }
  get isSelfBuildMatch() {
    return this.startData?.isSelfBuildMatch ?? false;
  }
  get isGold() {
    return this.startData?.isGold ?? false;
  }
  get isWatch() {
    return this.startData?.isWatch ?? false;
  }
  /** Whether the player still looks on where a deal of others begins. */
  isWatching({ isInviteRoom, matchId, roomId }: GameStartData) {
    return isInviteRoom ? this.roomVisit.hears(roomId) : this.matchVisit.hears(matchId);
  }
  get matchMulConf() {
    return this.startData?.matchMulConf;
  }
  /** Whether others may look on while the own player plays. */
  get canWatch() {
    return this.isPrizeMatch || this.buddyRoomInfo?.roomRule?.spectator === 1;
  }

  get isClassic() {
    return this.isDeal("isClassic");
  }
  get isTuanTuan() {
    return this.isDeal("isTuanTuan");
  }
  get isBomb() {
    return this.isDeal("isBomb");
  }
  get isBombSeq() {
    return this.isDeal("isBombSeq");
  }
  get baseMultiple() {
    return (this.replayData ?? this.startData)?.baseMultiple ?? 1;
  }
  get isMyWin() {
    return this.overData?.isMyWin ?? false;
  }

  getBasePoint(fromReplay = false): number {
    const deal = fromReplay ? this.replayData : this.startData;
    if (!deal) return 0;
    if (deal.isInviteRoom) return this.buddyRoomInfo?.basePoint ?? 1;
    if (deal.matchId > 0 && deal.matchPlayInfo) return deal.matchPlayInfo.basePoint;
    return deal.gameZoneInfo.pointBase;
  }
  getUserDataByUserID(userId: number) {
    return this.startData?.getUserDataByUserId(userId);
  }
  getGuandanOverPlayerByUserID(id: number) {
    return this.overData?.guandanOverMsg.players.find(({ userId }) => userId === id);
  }
  getGameChatContent(id: number): string {
    const isAsked = ({ msgType, msgId }: GameZoneChat) => msgType === PRESET_CHAT && msgId === id;
    return this.gameChatList.find(isAsked)?.content ?? "";
  }

  /** The store decides what may wait for the end of the deal. */
  saveGamePopInfo(info: GamePopInfo): void {
    if (isBonusList(info) && info.reqType === EBonusListType.eStartNoGoldVideoAdRecharge) {
      this.gamePopInfoQueue = this.gamePopInfoQueue.filter(isLasting);
      EventMgr.emit(EventDefs.Guandan.reset_over_pop);
    } else if (mayWait(info)) {
      this.gamePopInfoQueue.push(info);
    }
    console.info(`end saveGamePopInfo ${this.gamePopInfoQueue.length}`, this.gamePopInfoQueue);
  }
  getGamePopInfo(index: number): GamePopInfo | undefined {
    return this.gamePopInfoQueue[index];
  }
  getGamePopInfoSize(): number {
    return this.gamePopInfoQueue.length;
  }
  getGamePopInfoQueue(): readonly GamePopInfo[] {
    return this.gamePopInfoQueue;
  }
  clearGamePopInfo(): void {
    this.gamePopInfoQueue = [];
  }
  removeGamePopInfo(list?: RspOtherBonusList): void {
    this.removeFirst((info) => isBonusList(info) && info.reqType === list?.reqType);
  }
  /** For what was bought, or shown often enough. */
  removeDegradePopChargeMenu({ menuItemList: [offer] }: RespChargeMenuItemList): void {
    this.removeFirst((info) => isChargeMenu(info) && info.menuItemList[0]?.menuItemID === offer?.menuItemID);
  }
  removeAwardResultPopInfo(issueType = 0): void {
    if (issueType > 0) this.removeFirst((info) => isItemNotice(info) && info.issueType === issueType);
  }

  /** Keeps what a video would bring after this deal. */
  saveVideoAdInfo(list: RspOtherBonusList): void {
    const offer = VIDEO_OFFERS[list.reqType];
    if (!offer || (offer === "overBonusInfo" && !kl.CONFIG.USE_VIDEO_AD)) return;
    if (list.reqType === EBonusListType.eNoGoldVideoAdGift && this.overBonusInfo) return;
    this[offer] = list;
  }

  /** Eight players at two tables play the same deals; seats 5 to 8 are the second table. */
  get isDuplicateMatch() {
    const rule = this.buddyRoomInfo?.roomRule ?? this.startData?.startMsg.buddyPlayInfo;
    return isDuplicateRule(rule);
  }
  setMySeatNoDuplicate(seatNo: number): void {
    LocalStorageMgr.setItem(StorageKeys.Global.duplicate_my_seat_no, `${seatNo}`);
  }
  getMySeatNoDuplicate(): number {
    const stored = LocalStorageMgr.getItem(StorageKeys.Global.duplicate_my_seat_no);
    return this.buddyRoomInfoDuplicate?.mySeatNo || Number(stored) || 0;
  }
  isSameTableWithPlayer({ seatNo }: { seatNo: number }): boolean {
    const mySeatNo = this.getMySeatNoDuplicate();
    return mySeatNo > 0 && tableNoOf(seatNo) === tableNoOf(mySeatNo);
  }
  getSameTableRoomPlayersWithSelf(room = this.buddyRoomInfoDuplicate) {
    if (!room) return [];
    return room.roomPlayers.filter(({ seatNo }) => tableNoOf(seatNo) === tableNoOf(room.mySeatNo));
  }
  getDuplicatePlayNum(room?: RspGDBuddyRoomInfo, seatNo = 0): number {
    const own = tableNoOf(seatNo || room?.mySeatNo || 0);
    return room?.tableInfos.find(({ tableNo }) => tableNo === own)?.playNum ?? 0;
  }
  getDirectionStr(seatNo: number): string {
    return seatNo >= 1 && seatNo <= 8 ? DIRECTIONS[(seatNo - 1) % SEATS_AT_A_TABLE]! : "";
  }

  /** The player has left his room, or it has ended. */
  leaveRoom(): void {
    this.buddyRoomInfo = undefined;
    this.forgetWatched();
  }
  /** He looks on no more. */
  forgetWatched(): void {
    if (!this.isWatch) return;
    this.startData = undefined;
    this.overData = undefined;
  }

  clearGameData(): void {
    console.info("GameData clearGameData");
    this.startData = undefined;
    this.dismissInfo = undefined;
    this.overBonusInfo = undefined;
    this.bankruptcyBonusInfo = undefined;
    this.userInfoDic.clear();
    this.clearGamePopInfo();
  }
  clearOverData(): void {
    this.overData = undefined;
    console.info(`GameData clearOverData isWatch=${this.isWatch}`);
    if (!this.isWatch) this.clearRounds();
  }

  private isDeal(kind: "isClassic" | "isTuanTuan" | "isBomb" | "isBombSeq"): boolean {
    return !!(this.replayData?.[kind] || this.startData?.[kind]);
  }

  private removeFirst(isMeant: (info: GamePopInfo) => boolean): void {
    const index = this.gamePopInfoQueue.findIndex(isMeant);
    if (index >= 0) this.gamePopInfoQueue.splice(index, 1);
  }
}

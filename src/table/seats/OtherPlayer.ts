/*
 * Draws a seat whose hand the player at this screen does not see: name, head, amount, number of
 * cards, rank and result. News of the deal, the room and the match comes in through the overridden
 * handlers, which redraw the parts concerned. What is left in the hand lives in `curCardsCnt`;
 * played, given and added cards change it through `setCardNum`, so number and count agree. A
 * person is shown by `introduce` once `_userData` is there, or by `onBuddyRoomPlayer` in a
 * friends' room, where a guest may sit down before a deal.
 */
import type { Card } from "../../cards/Card";
import { CardSprite } from "../../cards/CardSprite";
import { type EPlayerPos, LAST_PLACE } from "../../cards/GameEnums";
import type { GameUserData } from "../../cards/GameUserData";
import { effectPoint } from "../../common/effects/effectPoint";
import { putInto, seat } from "../../common/game/putInto";
import { RoomTools } from "../../common/game/RoomTools";
import type { SeatPlaces } from "../../common/game/tablePlaces";
import { PlayerHead } from "../../common/players/PlayerHead";
import { RankIcon } from "../../common/players/RankIcon";
import { VipInfoUser } from "../../common/players/VipInfoUser";
import { kl } from "../../core/kl";
import { exchangeMoneyNum } from "../../core/utils/money";
import { isAnonymous } from "../../core/utils/rooms";
import { GradeIcon } from "../../core/widgets/GradeIcon";
import { HorizontalScrollLabel } from "../../core/widgets/HorizontalScrollLabel";
import { Label, Sprite } from "../../engine";
import type {
  GDBuddyRoomPlayer,
  GDZVMatchInfo,
  GuandanOverPlayer,
  GuandanOverResult,
  GuandanUserInfo,
  RspInstMatchDetail,
} from "../../wire/messages";
import { ERoomPlayerActionType, ROBOT } from "../../wire/rooms";
import { EDoubling, ENoticeType } from "../../wire/table";
import { GamePlayer } from "./GamePlayer";
import { OpenHand } from "./OpenHand";
import { showResult } from "./showResult";

/** So few cards are counted for all to see, and said aloud once. */
const FEW_CARDS = 10;
/**
 * Compared by equality in `readyPlayCard`: with one card gone, at 26, a turn no longer counts as
 * the first.
 */
const WHOLE_HAND = 27;
/** So long the flag of the first player shows before his clock starts. */
const FIRST_PLAY_SECONDS = 3;

/** The seat of the partner or an opponent, whose cards are counted but not seen. */
export class OtherPlayer extends GamePlayer {
  /** The room for a name, in characters. */
  nameLength = 5;
  curCardsCnt = 0;

  protected override readonly partsPath = "items/";
  private hasAudioBaodan = false;
  /**
   * Kept in a field because `unschedule` needs the very function that was scheduled. The empty one
   * lets `setClockIsActive` run before there has been a first play.
   */
  private startFirstClock = () => {};

  override initPlayerPos(pos: EPlayerPos) {
    super.initPlayerPos(pos);
    this.part("items/lb_result", Label).align = this.isRightPlayer ? "right" : "left";
  }

  override clear() {
    super.clear();
    this.curCardsCnt = 0;
    this.hasAudioBaodan = false;
    this.head.clearPlayerHead();
    this.at("seat").active = false;
    this.at("seat/flagDoubleStatus").active = false;
    // The items stay hidden until something needs them: `setCardNum` brings back the number,
    // `showRankImg` the rank.
    for (const part of this.at("items").children) part.active = false;
  }

  override onGameStart(userData: GameUserData) {
    super.onGameStart(userData);
    if (this.roomPlayer && kl.DATACENTER.GAME_DATA.isInviteRoom) {
      userData.nickname = this.roomPlayer.nickname;
    }
    this.at("seat").active = true;
    this.at("seat/flagDoubleStatus").active = userData.doubleFlag === EDoubling.eDoubled;
    this.showOffline(false);
    this.showAmount(amountOf(userData, this.roomPlayer));
    // `introduce` reads `_userData` unchecked, so it has to be set by the time the base method
    // returns.
    this.introduce(isAnonymousMatch());
  }

  override onInstMatchDetail({ matchInfo }: RspInstMatchDetail) {
    // Until these details arrive a match counts as anonymous, so the name drawn at the start may
    // be a placeholder; this draws it anew. Without user data there is nobody to introduce yet,
    // and `onGameStart` looks up the match itself.
    if (this._userData) this.introduce(isAnonymous(matchInfo));
  }

  /** Somebody sits down in a friends' room, leaves, or loses his connection. */
  override onBuddyRoomPlayer(
    room = kl.DATACENTER.GAME_DATA.buddyRoomInfo,
    action?: number,
    roomPlayer?: GDBuddyRoomPlayer,
  ) {
    // A guest without a seat number, or with 0, counts as gone: the base class gets `undefined`
    // and the seat is hidden.
    const guest = room && roomPlayer?.seatNo ? roomPlayer : undefined;
    super.onBuddyRoomPlayer(room, action, guest);
    this.at("seat").active = !!guest;
    if (!room || !guest) return;
    if (guest.userType === ROBOT) guest.nickname = "机器人";
    if (this._userData) this._userData.nickname = guest.nickname;
    // Either sign is enough: the news that he has dropped out, or a status of 0 in news about
    // something else.
    const isOffline = action === ERoomPlayerActionType.eOffline || guest.onlineStatus === 0;
    this.showOffline(isOffline);
    this.showAmount(`${guest.roomPoint}`);
    // Who has come back knows the room's rules only now.
    if (this._userData && this.currRanking === 0) this.setCardNum(this.curCardsCnt);
    this.showName(guest.nickname, guest.vipGrade);
    this.showVip(guest.vipGrade);
    this.initPlayerHead(false);
    this.askForGrade();
    RoomTools.updateGuest(guest, room);
  }

  override onRspGuandanUserInfo(info: GuandanUserInfo) {
    super.onRspGuandanUserInfo(info);
    if (info.userInfo?.userID === this.userId) this.showGrade(info.grade);
  }

  /** Only a fresh deal shows who begins. */
  override readyPlayCard(seconds: number) {
    const { startData } = kl.DATACENTER.GAME_DATA;
    // All three must hold: 27 cards in hand, no last play in this deal, and no return to a running
    // one.
    const isFirst = this.curCardsCnt === WHOLE_HAND && !startData?.lastPlayUserId && !startData?.isResume;
    super.readyPlayCard(seconds);
    if (!isFirst) {
      this.setClockIsActive(true, seconds);
      return;
    }
    // Switched on after the base method, for a call of `setClockIsActive` would switch it off
    // again. Given 20 seconds, the flag shows for 3, then the clock starts at 17.
    this.at("seat/flagFirstPlay").active = true;
    this.startFirstClock = () => this.setClockIsActive(true, seconds - FIRST_PLAY_SECONDS);
    this.scheduleOnce(this.startFirstClock, FIRST_PLAY_SECONDS);
  }

  override setClockIsActive(isActive: boolean, seconds?: number, canPlay?: boolean) {
    // Whoever plays within the first three seconds has his clock switched off before it began;
    // without this the waiting timer would start it afterwards.
    this.unschedule(this.startFirstClock);
    this.at("seat/flagFirstPlay").active = false;
    super.setClockIsActive(isActive, seconds, canPlay);
  }

  /** Friends may agree to see the number all the time. */
  override setCardNum(count: number) {
    const isAlwaysSeen = !!kl.DATACENTER.GAME_DATA.buddyRoomInfo?.roomRule?.waningCardNum;
    this.curCardsCnt = count;
    const isFew = count <= FEW_CARDS;
    // At 11 cards the number shows only if the room's rule says so, at 10 it shows anyway, at 0
    // never.
    this.at("items/ndCardNum").active = count > 0 && (isAlwaysSeen || isFew);
    this.part("items/ndCardNum", Sprite).picture = isFew ? "table/card-count-few" : "table/card-count";
    this.part("items/ndCardNum/lb_num", Label).text = `${count}`;
  }

  override removeCard(cards: readonly Card[]) {
    const left = Math.max(0, this.curCardsCnt - cards.length);
    this.setCardNum(left);
    // From 12 cards a pair leaves 10, which is announced; three more leave 7, and nothing is said
    // again. A play that leaves 0 is not announced either. `clear` resets the mark for the next
    // deal.
    if (this.hasAudioBaodan || left === 0 || left > FEW_CARDS) return;
    this.hasAudioBaodan = true;
    kl.AUDIO_MGR.playBaodan(left, this.gender);
  }

  override onTributeResult(type: number, card: number) {
    super.onTributeResult(type, card);
    // The card given goes through `setCardNum` and not `removeCard`, so it cannot set off the
    // announcement.
    this.setCardNum(this.curCardsCnt - 1);
  }

  /** All see the card on its way. */
  override addCard(cards: readonly Card[], flies = false) {
    this.setCardNum(this.curCardsCnt + cards.length);
    if (flies) this.shown.show(cards, { pokerFrameId: this.pokerFrameId, to: () => this.headPoint });
  }

  override onDoubleResult(type: number) {
    super.onDoubleResult(type);
    this.at("seat/flagDoubleStatus").active = type === ENoticeType.eDouble;
  }

  override showRankImg(on: boolean, place = 0) {
    super.showRankImg(on, place);
    const icon = this.getRankIcon();
    icon.active = on && place >= 1 && place <= LAST_PLACE;
    if (!icon.active) return;
    icon.get(RankIcon)!.updateRank(place);
    // It stands where the number of cards did.
    this.at("items/ndCardNum").active = false;
  }

  override onGameOver({ result, cards }: Pick<GuandanOverPlayer, "result" | "cards">) {
    super.onGameOver({ result, cards });
    this.head.setBtnCallBack();
    if (!result || !this._userData) return;
    if (cards.length > 0) this.showRemainPokers(cards);
    if (countsPoints()) {
      this.showAmount(`${scoreOf(this._userData, result)}`);
      return;
    }
    this.showAmount(exchangeMoneyNum(result.totalFortune));
    showResult(this.at("items/lb_result"), "金币", result.fortune, result.win);
  }

  override onGameOverDuplicate({ addScore }: { addScore: number }) {
    showResult(this.at("items/lb_result"), "积分", addScore, addScore > 0);
  }

  /** Thrown items are paid at once. */
  override updatePlayerGold(price: number) {
    if (!this._userData) return;
    // Subtracted in any case, but shown just where gold counts, for elsewhere the label holds
    // points.
    this._userData.goldShow -= price;
    if (!countsPoints()) this.showAmount(exchangeMoneyNum(this._userData.goldShow));
  }

  getHeadIcon() {
    return this.at("seat/headIcon");
  }
  getHeadIconPos() {
    return effectPoint(this.getHeadIcon());
  }
  getRankIcon() {
    return this.at("items/rankIcon");
  }

  override takePlaces(places: SeatPlaces, size: number) {
    const { badge, sum, hand } = places;
    seat(this.node, places.seat, this.isFacePlayer);
    super.takePlaces(places, size);
    putInto(this.at("items/ndCardNum"), badge, size);
    // Number and rank share one place, so `showRankImg` has to hide the one for the other.
    putInto(this.getRankIcon(), badge, size);
    putInto(this.at("items/lb_result"), sum, size);
    this.hand.lieIn(hand, size);
  }

  protected override takeCard(card: Card, pokerFrameId: number) {
    const slot = CardSprite.create(card, { size: CardSprite.SMALL, pokerFrameId });
    this.at("items/handCardNode").addChild(slot.node);
    // `showRemainPokers` lays out what is collected here, so a card needs both: its node under the
    // hand and its sprite in the array.
    this.cardSpriteArray.push(slot);
    return slot;
  }

  protected override get cardCount() {
    return this.curCardsCnt;
  }

  private get hand() {
    return this.part("items/handCardNode", OpenHand);
  }
  private get head() {
    return this.part("seat/headIcon", PlayerHead);
  }

  private showRemainPokers(cards: Uint8Array) {
    // `initWithCards` is handed the user data, so the cards must be in there first. Laying comes
    // last, as it needs the sprites in `cardSpriteArray`. `onGameOver` has made sure that there is
    // user data.
    this._userData!.card = cards;
    this.initWithCards(this._userData!);
    this.fadeHand();
    this.removePlayCards();
    this.hand.lay([this.cardSpriteArray.map(({ node }) => node)]);
  }

  private introduce(isUnknown: boolean) {
    const { nickname, vipGrade, userInfo } = this._userData!;
    // An unknown player is called 玩家 with his position, shows VIP grade 0 and gets a head that
    // does not open the panel.
    this.showName(isUnknown ? `玩家${this.playerPos}` : nickname, vipGrade);
    this.showVip(isUnknown ? 0 : vipGrade);
    this.showGrade(userInfo?.grade);
    this.initPlayerHead(isUnknown);
  }

  private initPlayerHead(isUnknown: boolean) {
    const { head, playerPos, roomPlayer, userId, _userData: userData } = this;
    const { buddyRoomInfo } = kl.DATACENTER.GAME_DATA;
    if (userId === 0) {
      head.clearPlayerHead();
      return;
    }
    // The data of the deal come first. Before a deal a friends' room may have just its
    // `roomPlayer`, which then supplies icon and frame.
    head.updateHeadIcon({
      userId,
      playerPos,
      iconId: userData?.iconId ?? roomPlayer?.icon,
      updateTime: userData?.updateTime,
      headFrameId: userData?.headFrameId ?? roomPlayer?.headID,
      isAnonymous: isUnknown,
      isOwner: !!roomPlayer && roomPlayer.userId === buddyRoomInfo?.masterId,
      isRoomRobot: roomPlayer?.userType === ROBOT,
    });
    if (isUnknown) head.setBtnCallBack();
    else head.setBtnCallBack(this.showPlayerInfoNode, this);
    head.setSeatDirection(roomPlayer?.seatNo ?? 0);
  }

  private showName(content: string, vipGrade: number) {
    const hexColor = kl.DATACENTER.USER_DATA.getUserVipNicknameColor(vipGrade, "#FFFFFF", this.userId);
    const name = this.part("seat/lb_name", HorizontalScrollLabel);
    const width = name.updateContent({
      content,
      fontSize: 22,
      maskLength: this.nameLength,
      hexColor,
      isBold: true,
    });
    // Centres the name on the origin of its parent: one 80 wide starts at -40. The seat with
    // `isFacePlayer` keeps its name where it was.
    if (!this.isFacePlayer) name.node.x = -width / 2;
  }

  private showVip(grade: number) {
    this.part("seat/vipinfo_user", VipInfoUser).setVipIcon(grade, this.userId);
  }

  private showAmount(text: string) {
    this.part("seat/lb_score", Label).text = text;
  }

  private showGrade(grade: number | undefined) {
    this.part("seat/headIcon/grade_icon", GradeIcon).updateGrade(grade);
  }

  /** The answer comes to `onRspGuandanUserInfo`. */
  private askForGrade() {
    const { userId } = this;
    // What is at hand may belong to somebody else, or be missing, so it is used only if the ID
    // matches; otherwise the server is asked.
    const info = this._userData?.userInfo ?? kl.DATACENTER.GAME_DATA.userInfoDic.get(userId);
    if (info?.userInfo?.userID === userId) this.showGrade(info.grade);
    else kl.NET.USER_PROXY.guandanUserInfoReq(userId);
  }

  private showOffline(on: boolean) {
    this.at("seat/ndOffline").active = on;
  }
}

/** As long as nobody knows better, a match hides its players. */
function isAnonymousMatch() {
  const { GAME_DATA } = kl.DATACENTER;
  if (GAME_DATA.matchId === 0) return false;
  const match: GDZVMatchInfo | undefined = GAME_DATA.getZVMatchInfo(GAME_DATA.matchId);
  return !match || isAnonymous(match);
}

/** Rooms and matches do, zones count gold. */
const countsPoints = () => !!kl.DATACENTER.GAME_DATA.startData?.showScore;

function amountOf(userData: GameUserData, roomPlayer: GDBuddyRoomPlayer | undefined) {
  if (!countsPoints()) return exchangeMoneyNum(userData.gold);
  return `${kl.DATACENTER.GAME_DATA.isInviteRoom ? (roomPlayer?.roomPoint ?? 0) : userData.matchPoint}`;
}

function scoreOf({ matchPoint }: GameUserData, result: GuandanOverResult) {
  // In a room the total comes ready in the result. In a match the points of the deal are added to
  // those before it: 120 and 30 make 150.
  return kl.DATACENTER.GAME_DATA.isInviteRoom ? result.totalScore : matchPoint + result.matchPoint;
}

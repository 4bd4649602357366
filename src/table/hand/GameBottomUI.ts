/*
 * Shows the own player's head, name, grade, gold or score, place and flags, and switches the
 * buttons that arrange his hand. Events and direct calls both end in small update methods, which
 * take most values from kl.DATACENTER and write them to child nodes found by path. Two fields
 * carry state between calls: userData lasts from onGameStart to onGameOver, and roomPlayer stays
 * until a start outside an invite room clears it. For a new deal onGameStart has to come before
 * readyGame, which draws the head from the stored userData.
 */
import { LAST_PLACE } from "../../cards/GameEnums";
import type { GameStartData } from "../../cards/GameStartData";
import type { GameUserData } from "../../cards/GameUserData";
import { effectPoint } from "../../common/effects/effectPoint";
import { rainGold } from "../../common/effects/rainGold";
import { PlayAnyWayCard } from "../../common/PlayAnyWayCard";
import { PlayerHead } from "../../common/players/PlayerHead";
import { RankIcon } from "../../common/players/RankIcon";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { exchangeMoneyNum } from "../../core/utils/money";
import { isAnonymous, isSysSortCardSupported } from "../../core/utils/rooms";
import { GradeIcon } from "../../core/widgets/GradeIcon";
import { HorizontalScrollLabel } from "../../core/widgets/HorizontalScrollLabel";
import { Button, Component, Label, type Node, stopTweens, tween } from "../../engine";
import { ECardSuit } from "../../rules";
import { EHeadId } from "../../wire/accounts";
import type {
  GDBuddyRoomPlayer,
  GuandanOverPlayer,
  GuandanOverResult,
  RspGDBuddyRoomInfo,
  RspInstMatchDetail,
} from "../../wire/messages";
import { EDoubling, EWinDouble } from "../../wire/table";
import { CardRecorderIcon } from "../recorder/CardRecorderIcon";
import { showResult } from "../seats/showResult";
import { showSortButtons, showSysSort } from "./handButtons";

const { Guandan, User } = EventDefs;

declare module "../../core/EventDefs" {
  interface EventArgs {
    /** 1 shows the card recorder, 2 hides it, 3 does what it doesn't do now. */
    "Guandan.show_card_recoder": [{ event: 1 | 2 | 3 }];
    "Guandan.show_seqbomb_tip": [shown: boolean];
  }
}

/**
 * enableSuitBtn checks a suit against this list before it builds a node path from the number.
 */
const SUITS: readonly ECardSuit[] = [ECardSuit.eDiamond, ECardSuit.eClub, ECardSuit.eHeart, ECardSuit.eSpade];

/** Opens the player's panel at his head. */
type HeadTap = [callback?: () => void, target?: object];

/** The own player at the lower edge of the table, and the buttons that arrange his hand. */
export class GameBottomUI extends Component {
  /**
   * Outlives a single deal in an invite room, because the score and the owner mark on the head
   * depend on it.
   */
  private roomPlayer: GDBuddyRoomPlayer | undefined;
  /**
   * The caller's own object, not a copy: resetBtnSysSort writes isSysSortCard through to it.
   */
  private userData: GameUserData | undefined;

  override onEnable() {
    listen(this, {
      [User.update_gold]: () => this.updateGoldNode(),
      [User.update_user_info_ui]: () => this.showOwnHead(),
      [User.user_vip_user_rsp]: () => this.showName(),
      [Guandan.event_card_recoder]: () => this.showRecorderIcon(),
      [Guandan.show_seqbomb_tip]: (shown) => this.showSeqbombTip(shown),
      [Guandan.end_exchange_card]: () => this.onPlayBegins(),
    });
  }

  override start() {
    this.showName();
    this.showOwnHead();
    this.updateGrade();
    this.updateGoldNode();
    this.payIn();
  }

  /**
   * Hides what belongs to one deal. lb_gold and lb_exp are the labels for its result; the gold he
   * owns stands in ndGold and stays.
   */
  clear() {
    for (const part of ["rankIcon", "flagDouble", "flag_double_card", "watching", "lb_gold", "lb_exp"])
      this.at(`nd_left/${part}`).active = false;
    this.at("nd_btns/card_record_icon").active = false;
    this.disableAllBtn();
  }

  onGameStart(start: GameStartData, userData: GameUserData) {
    this.userData = userData;
    // Has to go before updateBottomUI, or scoreOf would take a player left from an earlier room
    // and show room points in a match.
    if (!start.isInviteRoom) this.roomPlayer = undefined;
    this.at("nd_left/ndScore").active = start.showScore;
    // Score and gold exclude each other, and score wins when the start asks for both.
    this.at("nd_left/ndGold").active = start.showGold && !start.showScore;
    this.head.setSeatDirection(start.isInviteRoom ? userData.seatId : 0);
    this.updateBottomUI(userData, this.roomPlayer);
    this.showDoubleFlag(userData);
    this.showDoubleCardFlag(userData);
  }

  /**
   * Without userData the buttons still appear, but the head stays as it is and the tap is not
   * bound.
   */
  readyGame({ showBtnSortSys }: GameStartData, ...tap: HeadTap) {
    this.at("nd_btns/btn_sortCard_sys").active = showBtnSortSys;
    this.at("nd_btns/ndSameSuit").active = true;
    this.setBtnSort(0, true);
    if (!this.userData) return;
    const { userId, iconId, headFrameId } = this.userData;
    this.initPlayerHead(userId, iconId, headFrameId, ...tap);
  }

  /**
   * An undefined player replaces the stored one and still switches the panel from gold to score,
   * but leaves the number and the head unchanged.
   */
  onBuddyRoomPlayer(room: RspGDBuddyRoomInfo, player: GDBuddyRoomPlayer | undefined, ...tap: HeadTap) {
    this.roomPlayer = player;
    // Who has finished sees his partner's hand, which is not his to arrange.
    const holdsCards = this.userData?.currRanking === 0;
    // Before onGameStart there is no userData, so the comparison gives undefined === 0, which is
    // false, and the button stays hidden.
    this.at("nd_btns/btn_sortCard_sys").active = holdsCards && isSysSortCardSupported(room);
    this.at("nd_left/ndScore").active = true;
    this.at("nd_left/ndGold").active = false;
    if (!player) return;
    const { iconID, headFrameId } = kl.DATACENTER.USER_DATA;
    // With a player given, scoreOf does not look at userData, and without a result it takes his
    // roomPoint.
    this.updateScoreNode(undefined, player);
    this.initPlayerHead(player.userId, iconID, headFrameId, ...tap);
    this.head.setSeatDirection(player.seatNo);
  }

  /** Nobody may look into the panel of an anonymous player. */
  onInstMatchDetail({ matchInfo }: RspInstMatchDetail) {
    if (isAnonymous(matchInfo)) this.head.setBtnCallBack();
  }

  onGameOver(userData: GameUserData, { result }: GuandanOverPlayer) {
    this.showWatching(false);
    // Dropped before disableAllBtn runs, which would otherwise reset isSysSortCard in the data of
    // this deal. The updates below work with the parameter.
    this.userData = undefined;
    // A missing or zero grade leaves userInfo as it was.
    if (result?.grade && userData.userInfo) {
      const { grade, totalScore: score, gradeScore: nextGradeScore } = result;
      Object.assign(userData.userInfo, { grade, score, nextGradeScore });
    }
    this.updateBottomUI(userData, this.roomPlayer, result);
    this.disableAllBtn();
    // A tap would use one up for a deal that is over.
    this.at("nd_btns/card_record_icon").active = false;
    if (!result || !kl.DATACENTER.GAME_DATA.isGold) return;
    showResult(this.at("nd_left/lb_gold"), "金币", result.fortune, result.win);
    // Experience is shown only when it has changed, whereas gold is shown even at 0.
    if (result.score !== 0) showResult(this.at("nd_left/lb_exp"), "经验", result.score, result.win);
  }

  /**
   * Borrows the gold label for points. An addScore of 0 does not count as a win.
   */
  onGameOverDuplicate({ addScore }: { addScore: number }) {
    showResult(this.at("nd_left/lb_gold"), "积分", addScore, addScore > 0);
  }

  updateBottomUI(userData?: GameUserData, player?: GDBuddyRoomPlayer, result?: GuandanOverResult) {
    const { USER_DATA } = kl.DATACENTER;
    this.updateGoldNode();
    this.updateScoreNode(userData, player, result);
    // Has to run before play_anyway_card is decided below, which asks whether the rank icon is
    // active.
    this.showRankIcon();
    this.updateGrade();
    this.showName();
    const remaining = USER_DATA.getPlayAnyWayCardRemainMS();
    // Who has finished sees his place there.
    this.at("nd_left/play_anyway_card").active = remaining > 0 && !this.getRankIcon().active;
    if (remaining > 0) this.part("nd_left/play_anyway_card", PlayAnyWayCard).setTime(remaining);
  }

  /** Who comes back to the table is there before his picture is known. */
  initPlayerHead(userId: number, iconId: number, headFrameId: number, ...[callback, target]: HeadTap) {
    // Bound before the return below, so the head answers a tap even while there is no picture to
    // draw. Without a callback the earlier one is kept.
    if (callback) this.head.setBtnCallBack(callback, target);
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    if (userId === 0 || (iconId === EHeadId.eNone && !USER_DATA.userInfo)) return;
    // isOwner asks for roomPlayer first. Without a player and without a room both ids would be
    // undefined, therefore equal, and he would pass for the owner.
    this.head.updateHeadIcon({
      userId,
      iconId,
      headFrameId,
      updateTime: USER_DATA.updateTime,
      isChecking: USER_DATA.userInfo?.iconChecking,
      isOwner: !!this.roomPlayer && this.roomPlayer.userId === GAME_DATA.buddyRoomInfo?.masterId,
    });
  }

  updateGrade() {
    this.part("nd_left/grade_icon", GradeIcon).updateGrade(kl.DATACENTER.USER_DATA.userInfo?.grade);
  }

  updateGoldNode() {
    this.part("nd_left/ndGold/lb_score", Label).text = exchangeMoneyNum(kl.DATACENTER.USER_DATA.shownGold);
  }

  updateScoreNode(userData?: GameUserData, player?: GDBuddyRoomPlayer, result?: GuandanOverResult) {
    this.part("nd_left/ndScore/lb_score", Label).text = `${scoreOf(userData, player, result)}`;
  }

  /**
   * Turns the icon on but not off; clear does that. The place comes from startData and not from
   * the field, so it is still found after onGameOver has dropped userData.
   */
  showRankIcon() {
    const place = kl.DATACENTER.GAME_DATA.startData?.myUserData.currRanking ?? 0;
    if (place < 1 || place > LAST_PLACE) return;
    this.getRankIcon().active = true;
    this.part("nd_left/rankIcon", RankIcon).updateRank(place);
    this.disableAllBtn();
  }

  /**
   * Does more than hide: through resetBtnSysSort it also sets isSysSortCard to false while
   * userData is there.
   */
  disableAllBtn() {
    for (const name of ["btn_resumeCard", "btn_sortCard", "btn_sortCard_sys"]) {
      this.at(`nd_btns/${name}`).active = false;
    }
    this.at("nd_btns/ndSameSuit").active = false;
    this.resetBtnSysSort(false);
    this.disableAllSuitBtn();
  }

  disableAllSuitBtn() {
    for (const suit of SUITS) this.enableSuitBtn(suit, false);
  }

  enableSuitBtn(suit: ECardSuit, enabled: boolean) {
    // The number of the suit ends the node's name, so eHeart leads to btnSuit3. A suit outside the
    // list is ignored.
    if (SUITS.includes(suit)) this.part(`nd_btns/ndSameSuit/btnSuit${suit}`, Button).interactable = enabled;
  }

  setBtnSort(count: number, showSort: boolean) {
    showSortButtons(this, "nd_btns", count, showSort);
  }

  /**
   * Keeps the flag and the look of the button together. onClickSortCardSys reads the flag to
   * choose between asking the server and undoing its arrangement.
   */
  resetBtnSysSort(on: boolean) {
    if (this.userData) this.userData.isSysSortCard = on;
    showSysSort(this, "nd_btns", on);
  }

  showDoubleFlag({ doubleFlag }: GameUserData) {
    this.at("nd_left/flagDouble").active = doubleFlag === EDoubling.eDoubled;
  }

  showDoubleCardFlag({ winDblFlag }: GameUserData) {
    this.at("nd_left/flag_double_card").active = winDblFlag === EWinDouble.eUsed;
  }

  /** The player has finished and sees his partner's hand. */
  showWatching(on: boolean) {
    this.at("nd_left/watching").active = on;
  }

  getHeadIcon() {
    return this.at("nd_left/headIcon");
  }
  getHeadIconPos() {
    return effectPoint(this.getHeadIcon());
  }
  getIconGoldPos() {
    return effectPoint(this.at("nd_left/ndGold"));
  }
  /** Who he is and what he has, beside his head. */
  get nameLines(): readonly Node[] {
    return ["lb_name", "ndGold", "ndScore", "vipinfo_user"].map((line) => this.at(`nd_left/${line}`));
  }
  getRankIcon(): Node {
    return this.at("nd_left/rankIcon");
  }
  findBtnSortCardNode(): Node {
    return this.at("nd_btns/btn_sortCard_sys");
  }

  /** After doubling the cards are still to be dealt, and there is nothing to arrange. */
  private onPlayBegins() {
    // readyGame turns ndSameSuit on and disableAllBtn turns it off, so it tells whether there is a
    // hand to arrange.
    if (this.at("nd_btns/ndSameSuit").active) this.setBtnSort(0, true);
  }

  /** A new player sees his first gold come, where a table shows any. */
  private payIn() {
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    const { buddyRoomInfo, startData } = GAME_DATA;
    // Where a score is shown, ndGold is hidden and the rain would have no place to fall to.
    if (!USER_DATA.registerAward || buddyRoomInfo || startData?.showScore) return;
    if (this.node.parent) rainGold(this.node.parent, this.getIconGoldPos());
  }

  private showName() {
    const { USER_DATA } = kl.DATACENTER;
    this.part("nd_left/lb_name", HorizontalScrollLabel).updateContent({
      content: USER_DATA.nickname,
      fontSize: 22,
      maskLength: 7,
      hexColor: USER_DATA.getUserVipNicknameColor(undefined, "#FFFFFF"),
    });
  }

  private showOwnHead() {
    const { userID, iconID, headFrameId } = kl.DATACENTER.USER_DATA;
    this.initPlayerHead(userID, iconID, headFrameId);
  }

  private get head() {
    return this.part("nd_left/headIcon", PlayerHead);
  }

  private showRecorderIcon() {
    // A guide ignores the event. Without startData the icon still appears.
    if (kl.DATACENTER.GAME_DATA.startData?.isGuide) return;
    this.at("nd_btns/card_record_icon").active = true;
    this.part("nd_btns/card_record_icon", CardRecorderIcon).initIcon();
  }

  private showSeqbombTip(shown: boolean) {
    const tip = this.at("nd_btns/flag_tip_seqbomb");
    // A tween that is cut off may leave the tip faint, so it is stopped first and the opacity goes
    // back to 255. One blink takes 0.3 + 0.3 seconds and ends at full opacity.
    stopTweens(tip);
    tip.active = shown;
    tip.opacity = 255;
    if (shown) tween(tip).to(0.3, { opacity: 15 }).to(0.3, { opacity: 255 }).repeat(5).start();
  }
}

/** Rooms count their own points, matches theirs. */
function scoreOf(userData?: GameUserData, player?: GDBuddyRoomPlayer, result?: GuandanOverResult): number {
  const { GAME_DATA } = kl.DATACENTER;
  // A result carries the new total, which replaces the points known before: with roomPoint 30 and
  // totalScore 45 the label shows 45, not 75.
  if (player || GAME_DATA.isInviteRoom) return result?.totalScore ?? player?.roomPoint ?? 0;
  // Here the two are added: 120 points before the deal and 15 from it show 135. Until the result
  // is there the second term is 0.
  if (GAME_DATA.matchId > 0) return (userData?.matchPoint ?? 0) + (result?.matchPoint ?? 0);
  return result?.totalScore ?? 0;
}

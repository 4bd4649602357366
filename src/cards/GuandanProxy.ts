/*
 * Connects the table with the server: requests are stamped with the current deal and the own user,
 * and incoming messages become events. A start message has to come first, since it stores the deal
 * whose id the later checks compare against. Most news then takes the same path: check the id,
 * update shared state where needed, and emit to the players' table or the watch table. State is
 * updated before the event goes out, so listeners can read it at once. Robot plays, settled hands
 * and selected cards each depart from that path in some way.
 */
import { create } from "@bufbuild/protobuf";
import { type ArgsOf, EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { isDealOpen } from "../net/comeBack";
import { MessageProxy } from "../net/MessageProxy";
import { NetMgr } from "../net/NetMgr";
import { type CardByte, ECardNumber, ECardType } from "../rules";
import {
  type GuandanExchangerCard,
  GuandanExchangerCardSchema,
  type GuandanGameOverMsg,
  GuandanGameOverMsgSchema,
  type GuandanGameStartMsg,
  GuandanGameStartMsgSchema,
  type GuandanNotice,
  GuandanNoticeSchema,
  type GuandanPlayCard,
  GuandanPlayCardSchema,
  GuandanRobotPlayReqSchema,
  type GuandanSelectCard,
  GuandanSelectCardSchema,
  type GuandanSettleCard,
  GuandanSettleCardSchema,
  type GuandanTribute,
  GuandanTributeSchema,
  type PlayCardTips,
} from "../wire/messages";
import { BY_ROBOT, ENoticeType } from "../wire/table";
import { GameOverData } from "./GameOverData";
import { GameStartData } from "./GameStartData";
import { bytesOf } from "./slots";

const { Guandan, RePlay } = EventDefs;

/**
 * Ties each event to its arguments, so that emitters and listeners are checked against the same
 * types. A watched deal begins with a Guandan event of its own; its later news comes as RePlay
 * events.
 */
declare module "../core/EventDefs" {
  interface EventArgs {
    "Guandan.game_start": [start: GameStartData];
    "Guandan.watch_game_start": [start: GameStartData];
    "Guandan.tribute_resp": [tribute: GuandanTribute];
    "Guandan.exchange_card": [exchange: GuandanExchangerCard];
    "Guandan.play_card": [play: GuandanPlayCard];
    "Guandan.notice": [notice: GuandanNotice];
    "Guandan.settle_card": [settled: GuandanSettleCard];
    "Guandan.game_over": [over: GameOverData];
    "RePlay.tribute": [tribute: GuandanTribute];
    "RePlay.exchange_result_resp": [exchange: GuandanExchangerCard];
    "RePlay.play_card": [play: GuandanPlayCard];
    "RePlay.robot_play_card": [play: GuandanPlayCard];
    "RePlay.notice": [notice: GuandanNotice];
    "RePlay.settle_card": [settled: GuandanSettleCard];
    "RePlay.select_card": [selected: GuandanSelectCard];
    "RePlay.game_over": [over: GameOverData];
  }
}

/** News of the table. Where the own player only watches, the watch table hears it in place of the table. */
type TableNews = "tribute_resp" | "exchange_card" | "play_card" | "notice" | "settle_card" | "game_over";

/** The table's messages. The server decides everything; what belongs to another deal is dropped. */
export class GuandanProxy extends MessageProxy {
  /**
   * One handler for each kind of message. Several of these schemas also serve as requests below,
   * so a message type can travel both ways.
   */
  constructor() {
    super();
    this.hear(GuandanGameStartMsgSchema, this.onGameStart);
    this.hear(GuandanTributeSchema, this.onGuandanTribute);
    this.hear(GuandanExchangerCardSchema, this.onGuandanExchangerCard);
    this.hear(GuandanPlayCardSchema, this.onGuandanPlayCard);
    this.hear(GuandanNoticeSchema, this.onGuandanNotice);
    this.hear(GuandanSettleCardSchema, this.onGuandanSettleCard);
    this.hear(GuandanSelectCardSchema, this.onGuandanSelectCard);
    this.hear(GuandanGameOverMsgSchema, this.onGuandanGameOver);
  }

  /**
   * A pass has no cards. `playCards` are `srcCards` with what the wild cards stand for. Who has come back and doesn't
   * know yet how the deal stands has his play sent by the table then, if it is still his turn.
   */
  playCardReq(
    srcCards: readonly CardByte[],
    playCards: readonly CardByte[],
    playCardType: ECardType = ECardType.eInvalid,
    playCardValue: ECardNumber = ECardNumber.eInvalid,
  ) {
    console.info("tabo-h5 : playCardReq send playCards: ", playCards);
    console.info("tabo-h5 : playCardReq send srcCards: ", srcCards);
    // Both conditions must hold for the play to be held back. Nothing is sent then, and the caller
    // gets undefined in place of what send returns.
    if (NetMgr.instance.isAwaitingAnswer && isDealOpen()) return undefined;
    return this.send(GuandanPlayCardSchema, {
      playId: this.playId,
      playUserId: this.userId,
      playCard: Uint8Array.from(playCards),
      playSrcCard: Uint8Array.from(srcCards),
      playCardType,
      playCardValue,
    });
  }

  guandanTributeReq(type: number, card: CardByte) {
    return this.send(GuandanTributeSchema, { playId: this.playId, userId: this.userId, type, card });
  }

  /**
   * Notices carry simple choices by their type alone, such as doubling or declining to. The own
   * multiple doesn't change here but when a notice comes in, in onGuandanNotice.
   */
  guandanNoticeReq(type: ENoticeType) {
    return this.send(GuandanNoticeSchema, { playId: this.playId, userId: this.userId, type });
  }

  /** Asks the server to arrange a hand of this deal; it comes back as a settled hand. */
  sysSortCardReq(userId = this.userId) {
    // The user may be somebody other than the own player, while the deal is always the current
    // one.
    return this.send(GuandanNoticeSchema, { playId: this.playId, userId, type: ENoticeType.eSortCards });
  }

  /** The same for a hand of a recorded deal. */
  sysSortCardReq2(playId: number, userId: number, playLevel: number, cards: readonly CardByte[]) {
    console.info("tabo-h5 : sysSortCardReq2 send cards: ", playId, userId, playLevel, cards);
    const type = ENoticeType.eSortGivenCards;
    // The server gets the level and the cards along with the ids here, whereas sysSortCardReq
    // names only the deal and the user.
    return this.send(GuandanNoticeSchema, { playId, userId, type, playLevel, cards: Uint8Array.from(cards) });
  }

  /** Shows spectators how the hand is arranged. */
  settleCardReq(cards: readonly CardByte[], playCardTips: PlayCardTips[]) {
    const settled = this.buildSettleCard(cards, playCardTips);
    // The builder leaves the user out, so the sender is added to a copy of its fields.
    return this.send(GuandanSettleCardSchema, { ...settled, playUserId: this.userId });
  }

  /**
   * Builds the message without sending it, so that a caller can also use an arrangement locally.
   * The cards are copied into new bytes, and a later change to the caller's array doesn't reach
   * the message. The hints are handed over as they are.
   */
  buildSettleCard(cards: readonly CardByte[], playCardTips: PlayCardTips[]): GuandanSettleCard {
    const { playId } = this;
    return create(GuandanSettleCardSchema, { playId, cards: Uint8Array.from(cards), playCardTips });
  }

  /**
   * Sends the cards together with indexes. An incoming message of this kind is emitted as a RePlay
   * event by onGuandanSelectCard.
   */
  selectCardReq(cards: readonly CardByte[], cardIdx: number[]) {
    return this.send(GuandanSelectCardSchema, {
      playId: this.playId,
      playUserId: this.userId,
      cards: Uint8Array.from(cards),
      cardIdx,
    });
  }

  /** Asks the server's robot for the next play in a reviewed position. */
  robotPlayReq(start: GameStartData) {
    // Everything is read from the given start and nothing from the current deal, so a reviewed
    // position can be sent while another deal is stored. The ids and the hands come from the same
    // list, so entry i of both belongs to the same seat. With no play to beat, lastPlayUserId is 0
    // and lastPlayCard is empty.
    const request = create(GuandanRobotPlayReqSchema, {
      playId: start.gamePlayID,
      playType: start.playType,
      playLevel: start.level,
      playUserId: start.nextPlayUserId,
      lastPlayUserId: start.lastPlayUserId,
      lastPlayCard: Uint8Array.from(bytesOf(start.lastPlayData?.playCards ?? [])),
      userIds: start.userDatas.map(({ userId }) => userId),
      cards: start.userDatas.map(({ card }) => card),
    });
    console.info("tabo-h5 : robotPlayReq send: ", request);
    return this.send(GuandanRobotPlayReqSchema, request);
  }

  /**
   * Read anew for every request and check, so that both follow the deal as soon as a new one is
   * stored.
   */
  private get playId() {
    return kl.DATACENTER.GAME_DATA.gamePlayID;
  }
  private get userId() {
    return kl.DATACENTER.USER_DATA.userID;
  }

  private onGameStart(msg: GuandanGameStartMsg) {
    // Building the start already has effects when the own player has a seat: his record is
    // refreshed, and the deal's win type is noted. This happens before either return below, so it
    // holds even for a start that is then dropped.
    const start = new GameStartData(msg);
    console.info("tabo-h5 : now onGameStart", start.gamePlayID);
    const { GAME_DATA } = kl.DATACENTER;
    // A deal without a seat for the own player is taken only if he is watching it.
    if (start.isWatch && !GAME_DATA.isWatching(start)) return;
    const { instMatchID, matchPlayInfo } = start;
    // A late start of a match round that the player has left must not bring him back to the table.
    if (matchPlayInfo && GAME_DATA.hasLeft(instMatchID, matchPlayInfo.roundNum)) return;
    // Stored before the event, because listeners look for the new deal here.
    GAME_DATA.startData = start;
    EventMgr.emit(start.isWatch ? Guandan.watch_game_start : Guandan.game_start, start);
  }

  private onGuandanTribute(tribute: GuandanTribute) {
    if (!this.isNotSameGamePlayID(tribute.playId)) this.pass("tribute_resp", tribute);
  }

  private onGuandanExchangerCard(exchange: GuandanExchangerCard) {
    if (!this.isNotSameGamePlayID(exchange.playId)) this.pass("exchange_card", exchange);
  }

  /** The hints are there before the table hears of the play. */
  private onGuandanPlayCard(play: GuandanPlayCard) {
    // Comes before the deal check, since the position under review need not belong to the current
    // deal. The hints stay untouched as well.
    if (play.playMode === BY_ROBOT) {
      EventMgr.emit(RePlay.robot_play_card, play);
      return;
    }
    if (this.isNotSameGamePlayID(play.playId)) return;
    const isMyTurn = kl.DATACENTER.USER_DATA.isMyUserId(play.nextPlayUseId);
    // The list is replaced on every play, so hints from an earlier turn can't outlast it. If
    // somebody else is next, the hints that came with the message are ignored.
    kl.CARD_UTILS.preparePlayTips2(isMyTurn ? play.playCardTips : []);
    // The other list of hints is emptied only when the turn is somebody else's; on the own turn it
    // stays as it is.
    if (!isMyTurn) kl.CARD_UTILS.preparePlayTipsNew([]);
    this.pass("play_card", play);
  }

  private onGuandanNotice(notice: GuandanNotice) {
    if (this.isNotSameGamePlayID(notice.playId)) return;
    // Counted before the event, so the table shows the new multiple. If only one neighbour has
    // doubled, it is (2 + 1) / 2 * 1 = 1.5. Notices of other types leave it unchanged.
    kl.DATACENTER.GAME_DATA.startData?.updateDoubleMultiple(notice);
    this.pass("notice", notice);
  }

  private onGuandanSettleCard(settled: GuandanSettleCard) {
    console.info("tabo-h5 : now onGuandanSettleCard", kl.DATACENTER.GAME_DATA.isWatch);
    // There is no check of the deal's id here, so a listener that cares about the deal has to
    // compare playId itself.
    this.pass("settle_card", settled);
  }

  private onGuandanSelectCard(selected: GuandanSelectCard) {
    // Goes to the RePlay event whether or not the own player is watching, so it doesn't use pass.
    if (!this.isNotSameGamePlayID(selected.playId)) EventMgr.emit(RePlay.select_card, selected);
  }

  /** The player's gold is right after any of his deals, even one that he has left. */
  private onGuandanGameOver(msg: GuandanGameOverMsg) {
    // Must stay above the check: building this is what updates the gold, and for a deal that is no
    // longer current the method ends on the next line.
    const over = new GameOverData(msg);
    if (this.isNotSameGamePlayID(msg.playId)) return;
    console.info("tabo-h5 : now onGuandanGameOver");
    this.pass("game_over", over);
  }

  /**
   * True means that the message is to be dropped, and the drop is logged. An id of 0 counts as
   * foreign even while the current id is 0 too, so nothing gets through before a deal is there.
   */
  private isNotSameGamePlayID(playId: number) {
    if (playId !== 0 && playId === this.playId) return false;
    const { playId: current } = this;
    console.info(`tabo-h5 : isNotSameGamePlayID currGamePlayID=${current}, msg.GamePlayID=${playId}`);
    return true;
  }

  /**
   * Takes only names that both event groups have, and types the arguments by the Guandan event of
   * that name. The audience is chosen at each call, so it follows the deal stored at that moment.
   */
  private pass<News extends TableNews>(news: News, ...args: ArgsOf<(typeof Guandan)[News]>) {
    const audience = kl.DATACENTER.GAME_DATA.isWatch ? RePlay : Guandan;
    EventMgr.emit(audience[news], ...args);
  }
}

import { EPlayerPos } from "../../cards/GameEnums";
import type { GameOverData } from "../../cards/GameOverData";
import type { GameStartData } from "../../cards/GameStartData";
import { GameResultListener } from "../../common/offers/GameResultListener";
import { changeTable, FROM_DESK, goOnInRoom, toRicherZone } from "../../common/zones/nextDeal";
import { bundleMgr } from "../../core/BundleMgr";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { LoadingLayer } from "../../core/popups/LoadingLayer";
import { PopComponent } from "../../core/popups/PopComponent";
import { EPopNodeName } from "../../core/TypeDefs";
import { clock } from "../../engine";
import type {
  GameZoneInfo,
  GuandanNotice,
  GuandanPlayCard,
  RspGamePlayTaskInfo,
  RspGDBuddyRoomInfo,
  RspGDBuddyRoomPlayer,
  RspInstMatchDetail,
} from "../../wire/messages";
import { EContinueType, ENoticeType } from "../../wire/table";
import { GameBottomUI } from "../hand/GameBottomUI";
import { MyPlayer } from "../hand/MyPlayer";
import { CardRecorder } from "../recorder/CardRecorder";
import { GamePlayer } from "../seats/GamePlayer";
import { GameBackUI } from "./GameBackUI";
import * as buttons from "./GameDesk.buttons";
import { askForPhrases, onGameChatMsgRsp } from "./GameDesk.chat";
import { onUpdateUIInfo } from "./GameDesk.dressUp";
import { guideOf } from "./GameDesk.guide";
import { onEventCardRecoder, onUseMagicRsp } from "./GameDesk.items";
import { showAniLevelCardAni } from "./GameDesk.levelCard";
import { onWinFirstFastChargeRsp, removeOffers } from "./GameDesk.offers";
import { arrange } from "./GameDesk.places";
import * as play from "./GameDesk.play";
import { onBuddyRoomInfo, onBuddyRoomPlayer } from "./GameDesk.rooms";
import { onGameStart, readyGame } from "./GameDesk.start";
import { onGamePlayTaskInfo, removeTasks } from "./GameDesk.task";
import { GameTopUI } from "./GameTopUI";
import { NoticeLine } from "./NoticeLine";
import { noticeLine } from "./NoticeLine.prefab";

const { Charge, Global, Guandan, Magic, User } = EventDefs;
const { face_player, other_player } = PrefabConf.Guandan;

/** In the order of play. The own seat is part of the layout. */
const SEATS = [
  { pos: EPlayerPos.eSelfPlayer, path: undefined },
  { pos: EPlayerPos.eRightPlayer, path: other_player.path },
  { pos: EPlayerPos.eFacePlayer, path: face_player.path },
  { pos: EPlayerPos.eLeftPlayer, path: other_player.path },
];

/** What only a running deal shows. */
const OF_A_DEAL = [
  "ndTurnCard",
  "card_record",
  "foreNode/nd_btns_normal",
  "foreNode/nd_btns_room/btn_ready",
  "foreNode/nd_btns_room/btn_roomdetail",
  "foreNode/game_chat",
];

/** In their place stands what the partner has won. */
const NEWS = ["nd_roll", "watermark", "times_card", "lb_bomb_tip"];

/**
 * The table as the player sees it: four seats, three bars and what comes and goes between them. The scene drives it;
 * each concern has a file beside this one.
 */
export class GameDesk extends PopComponent {
  readonly playerList: GamePlayer[] = [];
  /** What the button for another deal asks for. */
  next: EContinueType = EContinueType.eNoChangeDesk;
  /** The card that was turned up is being shown, or the ways on after a deal. */
  interlude: "turnedCard" | "next" | undefined;
  /** The moment for which `arrange` has put everything into its place. */
  arrangedFor = "";

  override onLoad() {
    const own = this.part("seat0/self_player", MyPlayer);
    own.bottomNode = this.at("bottomNode");
    own.felt = this.node;
    this.at("loading").on("touchStart", (touch) => EventMgr.emit(Global.touch_blank_screen, touch));
    this.clearGameDesk();
  }

  override onEnable() {
    if (kl.POPLAYER_MGR) kl.POPLAYER_MGR.sayInScene = this.say;
    listen(this, {
      [Guandan.close_game_result]: () => buttons.onCloseGameResult(this),
      // The word of a video may come when the next deal has begun.
      [Guandan.update_gamedesk_normal_btn]: () => {
        if (kl.DATACENTER.GAME_DATA.overData) buttons.onCloseGameResult(this);
      },
      [Guandan.clear_game_scene]: () => this.show("foreNode/nd_btns_room/btn_ready", false),
      [Guandan.event_card_recoder]: ({ event }) => onEventCardRecoder(this, event),
      [Guandan.game_chat_msg_response]: (line) => onGameChatMsgRsp(this, line),
      [Charge.win_first_fast_charge]: (list) => onWinFirstFastChargeRsp(this, list),
      [Magic.use_magic_result]: (answer) => onUseMagicRsp(this, answer),
      [User.update_user_info_ui]: () => onUpdateUIInfo(this),
    });
  }

  override onDisable() {
    const layer = kl.POPLAYER_MGR;
    if (layer?.sayInScene === this.say) layer.sayInScene = undefined;
  }

  override update() {
    clock.join("arrange", this);
  }

  /** After all that this frame brings, and before it is drawn. */
  tick() {
    clock.leave("arrange", this);
    arrange(this);
  }

  get gameBackUICom() {
    return this.part("backUINode", GameBackUI);
  }
  get gameTopUICom() {
    return this.part("topNode", GameTopUI);
  }
  get gameBottomUICom() {
    return this.part("bottomNode", GameBottomUI);
  }
  get cardRecorder() {
    return this.part("card_record", CardRecorder);
  }
  /** Lies over the table, and under the own hand. */
  get ground() {
    return this.at("seat0/self_player/ground");
  }
  private get bars() {
    return [this.gameTopUICom, this.gameBackUICom, this.gameBottomUICom];
  }

  /** Toasts stand in the own bar. Each takes the place of the last one. */
  private readonly say = (text: string, seconds: number) => {
    const notice = this.at("notice");
    notice.child(EPopNodeName.Toast)?.destroy();
    const line = notice.addChild(noticeLine()).get(NoticeLine)!;
    // It answers what the player does, and means nothing later.
    line.keepsTimeWhenHidden = true;
    line.say(text, seconds);
  };

  show(path: string, on = true) {
    this.at(path).active = on;
  }

  // The seats.

  async initAllPlayer() {
    for (const { pos, path } of SEATS) {
      const seat = this.at(`seat${pos}`);
      const node = path ? await bundleMgr.loadAndInstantiatePrefab(path) : seat.child("self_player")!;
      if (!this.isValid) return node.destroy();
      if (path) seat.addChild(node);
      const player = node.get(GamePlayer)!;
      player.initPlayerPos(pos);
      this.playerList[pos] = player;
    }
    this.arrangedFor = "";
    arrange(this);
  }

  getMyPlayer() {
    const own = this.playerList[EPlayerPos.eSelfPlayer];
    return own instanceof MyPlayer ? own : undefined;
  }
  getPlayerByUserId(id: number) {
    return this.playerList.find(({ userId }) => userId === id);
  }
  getPlayerByPos(pos: number): GamePlayer | undefined {
    return this.playerList[pos];
  }

  // The course of a deal.

  onGameStart(start: GameStartData) {
    onGameStart(this, start);
  }

  showAniLevelCardAni() {
    return showAniLevelCardAni(this);
  }

  showLevelInfo() {
    const start = kl.DATACENTER.GAME_DATA.startData;
    if (start) this.gameBackUICom.updateLevelNum(start.myLevel, start.otherLevel);
  }

  initPlayerCards() {
    play.initPlayerCards(this);
  }

  readyGame(start: GameStartData) {
    readyGame(this, start);
  }

  showKangGong(start: GameStartData) {
    play.showKangGong(this, start);
  }

  /** Whether the holders of the turned-up card have to change seats to become partners. */
  showTrumpCardStatus(isSwap: boolean) {
    this.interlude = "turnedCard";
    this.show("ndTurnCard");
    const isTheirTurn = kl.DATACENTER.GAME_DATA.startData?.trumpCard === 0;
    this.show("ndTurnCard/take_turns", isTheirTurn);
    this.show("ndTurnCard/changeseat", isSwap && !isTheirTurn);
    this.show("ndTurnCard/no_changeseat", !isSwap && !isTheirTurn);
  }

  hideTrumpCardStatus() {
    this.interlude = undefined;
    this.show("ndTurnCard", false);
  }

  onMyTributeResult(card: number) {
    this.cardRecorder.addCard([card]);
  }

  onMyTributecCompleted(card: number) {
    this.cardRecorder.removeCard([card]);
  }

  onPlayCard(seat: GamePlayer, msg: GuandanPlayCard) {
    play.onPlayCard(this, seat, msg);
  }

  removeAllPlayCardsAndPass() {
    for (const seat of this.playerList) seat.endRound();
  }

  onGuandanNotice(notice: GuandanNotice, seat: GamePlayer) {
    if (notice.type !== ENoticeType.eDouble && notice.type !== ENoticeType.eNoDouble) return;
    seat.onDoubleResult(notice.type);
    this.gameBackUICom.onGuandanNotice(notice);
  }

  /** The scene calls late: the next deal may have begun. */
  onGameOver(over: GameOverData) {
    if (!kl.DATACENTER.GAME_DATA.startData?.isOver) return;
    for (const name of ["PlayerInfoNode", "GameChat"]) kl.POPLAYER_MGR?.removePopNodeByName(name);
    for (const path of ["foreNode/game_chat", "card_record"]) this.show(path, false);
    for (const name of NEWS) this.show(`backUINode/${name}`, false);
    removeOffers(this);
    removeTasks(this);
    this.gameBackUICom.onGameOver(over);
    this.gameTopUICom.onGameOver();
    for (const entry of over.guandanOverMsg.players) this.getPlayerByUserId(entry.userId)?.onGameOver(entry);
  }

  onGameOverDuplicate({ resultUser }: { resultUser: readonly { userId: number; addScore: number }[] }) {
    for (const entry of resultUser) this.getPlayerByUserId(entry.userId)?.onGameOverDuplicate(entry);
  }

  onGamePlayTaskInfo(task: RspGamePlayTaskInfo) {
    onGamePlayTaskInfo(this, task);
  }

  clearGameDesk() {
    this.unscheduleAll();
    this.interlude = undefined;
    this.part("", GameResultListener).clear();
    for (const part of [...this.playerList, ...this.bars]) part.clear();
    for (const path of OF_A_DEAL) this.show(path, false);
    this.node.child("AniLevelCard")?.destroy();
    guideOf(this)?.node.destroy();
    removeOffers(this);
    removeTasks(this);
  }

  // Rooms, matches and the search for a table.

  onBuddyRoomInfo(room: RspGDBuddyRoomInfo) {
    onBuddyRoomInfo(this, room);
  }

  onBuddyRoomPlayer(change: RspGDBuddyRoomPlayer) {
    onBuddyRoomPlayer(this, change);
  }

  onInstMatchDetail(detail: RspInstMatchDetail) {
    for (const part of [...this.bars, ...this.playerList]) part.onInstMatchDetail(detail);
  }

  showMatchingLayer(zone: GameZoneInfo) {
    this.show("loading");
    this.part("loading", LoadingLayer).updateUI({ matching: true });
    this.gameBackUICom.showMatchingLayer(zone);
    this.gameTopUICom.showMatchingLayer();
  }

  hideMatchingLayer() {
    this.show("loading", false);
    this.gameTopUICom.hideMatchingLayer();
  }

  showReadyBtnDuplicate() {
    buttons.showReadyBtnDuplicate(this);
  }

  // What the buttons call.

  onClickBtnContinue() {
    buttons.onClickBtnContinue(this);
  }
  onClickBtnChangeDesk() {
    changeTable(FROM_DESK);
  }
  onClickBtnUpdateZone() {
    toRicherZone();
  }
  onClickBtnVideo() {
    buttons.onClickBtnVideo();
  }
  onClickBtnReady() {
    goOnInRoom();
  }
  clickBtnRoomDetailByMaster() {
    buttons.clickBtnRoomDetailByMaster();
  }
  /** The phrases come as soon as the server has told them. */
  clickGameChat() {
    askForPhrases();
    kl.POPLAYER_MGR?.open(PrefabConf.Guandan.game_chat);
  }
}

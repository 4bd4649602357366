import type { GameStartData } from "../../cards/GameStartData";
import { GameAnim } from "../../common/effects/GameAnim";
import { GameMgr } from "../../common/game/GameMgr";
import { onReturnRefused } from "../../common/game/matchCalls";
import { TopMenu } from "../../common/game/TopMenu";
import { keepGradeUp } from "../../common/offers/gradeUps";
import { bundleMgr } from "../../core/BundleMgr";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { PopComponent } from "../../core/popups/PopComponent";
import { preloadTable } from "../../core/preloadTable";
import { EPopNodeName } from "../../core/TypeDefs";
import { Component, isOpen, logError, scenes, stage } from "../../engine";
import { platform } from "../../platform";
import type {
  GameZoneInfo,
  GuandanUserInfo,
  RspGDBuddyRoomDismissInfo,
  RspGDBuddyRoomStandingStatics,
} from "../../wire/messages";
import { EContinueType } from "../../wire/table";
import { GameDesk } from "../desk/GameDesk";
import { catchUp } from "./GameScene.catchUp";
import { endTurns, onExitGoHallScene, onExitGoHallZoneList } from "./GameScene.clear";
import { lookAfterRoom, onGameOverRoomStandingStatics, playAgain } from "./GameScene.duplicate";
import { onBuddyRoomPlayer } from "./GameScene.guests";
import { onMatchCountDown, onMatchNotice } from "./GameScene.matches";
import { continueGame, matchingGame, onGeneralMsg } from "./GameScene.matching";
import { gameOver } from "./GameScene.over";
import { mandantNotify, onPlayCard } from "./GameScene.play";
import { clearTable, onBuddyDismissInfo, onBuddyRoomInfo, onRoomRefusal } from "./GameScene.rooms";
import { onGameStart, onLevelCardAniFinish } from "./GameScene.start";
import { onExchangerCard, onGuandanNotice, onTributeResult } from "./GameScene.tribute";

const { Dialog, Global, Guandan, Invite, Match, Net, User } = EventDefs;
const { path } = PrefabConf.Guandan.gamedesk_ui;

/** Where the player wants to play next, and how he comes there. */
export interface NextGame {
  param: number;
  zoneInfo: GameZoneInfo | undefined;
}

declare module "../../core/EventDefs" {
  interface EventArgs {
    "Guandan.matching_game": [next: NextGame];
    "Guandan.click_btn_continue": [next: NextGame];
    "Guandan.clear_game_scene": [withDeal?: boolean];
    "Guandan.exit_go_hall_zonelist": [reason?: string];
  }
}

/** What outlives the change to the table. */
const KEPT_SCREENS = [EPopNodeName.IMRoundOver];

/**
 * Leads the table from matching to the next deal. The server decides everything: its news come from the proxies, and
 * each concern has a file beside this one.
 */
export class GameScene extends Component {
  gameDesk!: GameDesk;
  /** Of a deal in a duplicate room: what the table has shown of its end. */
  shownEnd: "nothing" | "result" | "scores" = "nothing";
  roomStandingStaticsData: RspGDBuddyRoomStandingStatics | undefined;
  /** The deal whose cards lie on the table. */
  dealt: GameStartData | undefined;
  hasLeft = false;
  /** A deal of a match is over, and the server has not told yet where it leads. */
  awaitsMatch = false;
  /** All is played in the player's room, and he hasn't seen yet how that has ended. */
  roomEnd: { dismissInfo: RspGDBuddyRoomDismissInfo; progress_info: string } | undefined;
  private stopListening?: () => void;

  override async onLoad() {
    kl.POPLAYER_MGR?.removeDialogs(KEPT_SCREENS);
    try {
      await this.setTable();
      if (this.isValid) this.begin();
    } catch (error) {
      logError("table", error);
      if (this.isValid) onExitGoHallScene(this);
      return;
    }
    if (this.isValid) kl.NET.resumeMsgConsume();
  }

  override onEnable() {
    kl.AUDIO_MGR.playGameMusic();
    this.life.atEnd(platform.holdBack(tellWayOut));
  }

  override onDisable() {
    kl.POPLAYER_MGR?.clearLayerCreateCallback();
    kl.AUDIO_MGR.stopMusic();
  }

  override onDestroy() {
    const { GAME_DATA } = kl.DATACENTER;
    GameMgr.instance.clear();
    if (GAME_DATA.dismissInfo) GAME_DATA.leaveRoom();
    GAME_DATA.clearGameData();
    GAME_DATA.clearOverData();
    GAME_DATA.gameTaxPrevixRoom = 0;
    kl.NET.resumeMsgConsume("levelCard");
  }

  get gameAnim() {
    return this.part("gameAnimNode", GameAnim);
  }

  getPlayerByUserID(userId: number) {
    return userId > 0 ? this.gameDesk.getPlayerByUserId(userId) : undefined;
  }
  getPlayerByPos(pos: number) {
    return this.gameDesk?.getPlayerByPos(pos);
  }

  /** Nothing that happens from now on concerns this table. */
  leave() {
    this.hasLeft = true;
    this.stopListening?.();
    if (this.gameDesk) endTurns(this);
  }

  private async setTable() {
    await preloadTable();
    // The room is noted right after the change of scene.
    await preloadTable(kl.DATACENTER.GAME_DATA.buddyRoomInfo?.roomRule);
    const node = await bundleMgr.loadAndInstantiatePrefab(path);
    if (!this.isValid) return node.destroy();
    node.get(PopComponent)?.updatePopupConfig({ path, popName: "GameDesk" });
    this.node.addChild(node, 1);
    this.gameDesk = node.get(GameDesk)!;
    await this.gameDesk.initAllPlayer();
    if (!this.isValid) return;
    kl.POPLAYER_MGR?.clearLayerCreateCallback();
    kl.POPLAYER_MGR?.removeAllPopNode(KEPT_SCREENS);
    this.listen();
    scenes.preload("HallScene");
  }

  /** With a deal that goes on, or on the way to a new one. */
  private begin() {
    const { startData, buddyRoomInfo, zoneInfo } = kl.DATACENTER.GAME_DATA;
    if (startData) onGameStart(this, startData);
    else if (buddyRoomInfo) {
      this.gameDesk.hideMatchingLayer();
      onBuddyRoomInfo(this, buddyRoomInfo);
    } else matchingGame(this, { param: EContinueType.eNoChangeDesk, zoneInfo });
  }

  private listen() {
    this.stopListening = listen(this, {
      [Global.general_msg]: (result) => {
        onGeneralMsg(this, result);
        onRoomRefusal(this, result);
        onReturnRefused(result);
      },
      [Guandan.matching_game]: (next) => matchingGame(this, next),
      [Guandan.click_btn_continue]: (next) => continueGame(this, next),
      [Guandan.clear_game_scene]: (withDeal) => clearTable(this, withDeal),
      [Guandan.exit_go_hall_scene]: () => onExitGoHallScene(this),
      [Guandan.exit_go_hall_zonelist]: () => onExitGoHallZoneList(this),

      [Guandan.game_start]: (start) => {
        if (start.isResume && this.dealt?.gamePlayID === start.gamePlayID) catchUp(this, this.dealt, start);
        else onGameStart(this, start);
      },
      [Guandan.ani_level_card_finish]: () => onLevelCardAniFinish(this),
      [Guandan.notice]: (notice) => onGuandanNotice(this, notice),
      [Guandan.tribute_resp]: (tribute) => onTributeResult(this, tribute),
      [Guandan.exchange_card]: (exchange) => onExchangerCard(this, exchange),
      [Guandan.play_card]: (play) => onPlayCard(this, play),
      [Guandan.mandant_notify]: (mandate) => mandantNotify(this, mandate),
      [Guandan.game_over]: (over) => gameOver(this, over),

      [Invite.room_info]: (room) => onBuddyRoomInfo(this, room),
      [Invite.room_player]: (news) => onBuddyRoomPlayer(this, news),
      [Invite.room_dismissInfo]: (end) => onBuddyDismissInfo(this, end),
      [Invite.game_over_room_standingstatics]: (standings) => onGameOverRoomStandingStatics(this, standings),

      [Invite.master_click_roomdetail_duplicate]: lookAfterRoom,
      [Invite.master_click_again_play]: () => playAgain(this),

      [Match.countdown]: (countDown) => onMatchCountDown(this, countDown),
      [Match.notice]: (notice) => onMatchNotice(this, notice),
      [Match.match_detail]: (detail) => {
        if (detail.matchInfo?.matchId === kl.DATACENTER.GAME_DATA.matchId)
          this.gameDesk.onInstMatchDetail(detail);
      },

      // The session is over: the player can't move, and if he comes back, it is to a new table.
      [Net.requests_lost]: () => endTurns(this),
      [Dialog.show_grade_up_award]: keepGradeUp,
      [User.user_info_guandan]: (info) => this.onGuandanUserInfo(info),
      [User.game_play_task_info]: (task) => {
        this.scheduleOnce(() => this.gameDesk.onGamePlayTaskInfo(task), 0.3);
      },
    });
  }

  private onGuandanUserInfo(info: GuandanUserInfo) {
    const userId = info.userInfo?.userID ?? 0;
    kl.DATACENTER.GAME_DATA.userInfoDic.set(userId, info);
    this.getPlayerByUserID(userId)?.onRspGuandanUserInfo(info);
  }
}

/** To who sees the menu, which a friends' room has over the table's. A result or a lesson covers both. */
function tellWayOut(): boolean {
  if (!stage.inChildren(TopMenu).some((menu) => isOpen(menu.at("btnMenu")))) return false;
  kl.POPLAYER_MGR?.showToast("想离开牌桌，请点左上角的菜单");
  return true;
}

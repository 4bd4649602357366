import { onReturnRefused } from "../common/game/matchCalls";
import { keepGradeUp, showGradeUp } from "../common/offers/gradeUps";
import { PopUpMgr } from "../common/offers/PopUpMgr";
import { NO_ANSWER } from "../core/ask";
import { bundleMgr } from "../core/BundleMgr";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { PrefabConf } from "../core/PrefabConf";
import { CommonDialogBtnText } from "../core/popups/CommonDialogTexts";
import { EPopNodeName } from "../core/TypeDefs";
import { Component, logError } from "../engine";
import { EBonusReqType } from "../wire/bonuses";
import { headOf } from "../wire/envelope";
import type { EHallMiddleIconType } from "../wire/hall";
import {
  type GamePlayTypeInfo,
  type GameZoneInfo,
  type GeneralMsg,
  ReqGameZoneSchema,
  ReqOtherBonusSchema,
} from "../wire/messages";
import { HallContent } from "./HallContent";
import {
  askForMatches,
  askForMatchNews,
  forgetLostSeat,
  onGameZoneList,
  showRegisterAwardDialog,
  tellRoomEnd,
  welcome,
} from "./HallScene.arrival";
import { openMiddleEntry } from "./HallScene.entries";
import { onShow } from "./HallScene.launch";
import { onMatchCountDown, onMatchNotice } from "./HallScene.matches";
import { askForEntries, initAll } from "./HallScene.requests";
import { clickQuickStart, onGameZoneClick } from "./HallScene.zones";
import { showFriendsGrade } from "./showFriendsGrade";

const { Dialog, Global, Guandan, Invite, Lobby, Match, User } = EventDefs;
const { gamezone_list, hall_content } = PrefabConf.Hall;

declare module "../core/EventDefs" {
  interface EventArgs {
    /** An entry of the hall's middle, as if the player had tapped it. */
    "Global.activity_goto_playtype_list": [entry: { type: EHallMiddleIconType; typeInfo: GamePlayTypeInfo }];
  }
}

/** A new grade is celebrated only after this: first the player looks around in the hall. */
const GRADE_UP_SECONDS = 2;
/** After this an answer is no longer waited for. */
const PATIENCE_SECONDS = 10;
const MOMENT_SECONDS = 0.4;

const cover = () => kl.POPLAYER_MGR?.showLoadingLayer();

/**
 * Where players choose what to play. The server decides what there is; each of the scene's concerns has a file beside
 * this one.
 */
export class HallScene extends Component {
  /** The zone that was tapped last: offers that wait belong to it. */
  currClickZoneInfo?: GameZoneInfo;
  private stopAwaitingMatches?: () => void;

  override async onLoad() {
    kl.POPLAYER_MGR?.removeDialogs();
    try {
      await this.furnish();
    } catch (error) {
      logError("hall", error);
      if (this.isValid) this.offerRetry("页面加载失败，请稍后重试", () => kl.loadScene("HallScene"));
      return;
    }
    if (!this.isValid) return;
    const isFirst = kl.DATACENTER.COMMON_DATA.isFirstInHallScene;
    kl.POPLAYER_MGR?.removeAllPopNode(isFirst ? [EPopNodeName.FlashLoading] : []);
    this.listen();
    kl.NET.resumeMsgConsume();
    initAll(this);
  }

  override onEnable() {
    kl.AUDIO_MGR.playHallMusic();
  }

  override onDisable() {
    PopUpMgr.instance.stopPop();
    kl.CTRLPOINT.unregisterAllHandler();
    kl.POPLAYER_MGR?.clearLayerCreateCallback();
  }

  override onDestroy() {
    kl.AUDIO_MGR.stopMusic();
  }

  hallMiddleIconClick(type: EHallMiddleIconType, playType?: GamePlayTypeInfo) {
    openMiddleEntry(this, type, playType);
  }

  /** The player comes back from a screen of the hall. */
  clickBackBtn() {
    showRegisterAwardDialog();
  }

  /** Nothing else can be begun on the way there, if it takes long. The table takes the cover away. */
  async goToTable() {
    kl.DATACENTER.HALL_DATA.clickZoneInfo = undefined;
    this.scheduleOnce(cover, MOMENT_SECONDS);
    await kl.loadScene("GameScene");
    this.unschedule(cover);
  }

  updateHallMainUI() {
    this.part("hall_content", HallContent).updateContent(this);
  }

  /** Without zones there is nothing to play: the player hears of it and may ask again. */
  askForZones() {
    this.scheduleOnce(this.zonesAreLate, PATIENCE_SECONDS);
    kl.NET.LOBBY_PROXY.allGameZoneListReq();
  }

  /** The spinner turns until the hall knows whether a match wants the player, but not for ever. */
  awaitMatches() {
    this.stopAwaitingMatches?.();
    const goOn = () => {
      this.stopAwaitingMatches?.();
      kl.POPLAYER_MGR?.hideFlashLoading();
      welcome(this);
    };
    const stopListening = listen(this, {
      [Match.match_list]: () => {
        if (kl.DATACENTER.GAME_DATA.isGetAllMatchList) goOn();
      },
    });
    this.stopAwaitingMatches = () => {
      this.unschedule(goOn);
      stopListening();
    };
    this.scheduleOnce(goOn, PATIENCE_SECONDS);
    askForMatches();
  }

  private async furnish() {
    const content = await bundleMgr.loadAndInstantiatePrefab(hall_content.path);
    // Who comes back to the zones doesn't see the hall before them.
    if (kl.DATACENTER.GAME_DATA.goHallZoneListInfo) await bundleMgr.preloadPrefab(gamezone_list.path);
    if (!this.isValid) return content.destroy();
    content.get(HallContent)?.updatePopupConfig({ path: hall_content.path, popName: "HallContent" });
    this.node.addChild(content);
  }

  private listen() {
    listen(this, {
      [Global.general_msg]: (result) => this.onGeneralMsg(result),
      [Global.app_onshow]: () => onShow(this),
      [Global.ctrl_point_msg]: () => PopUpMgr.instance.goOn(),
      [Global.activity_goto_playtype_list]: ({ type, typeInfo }) => {
        this.hallMiddleIconClick(type, typeInfo);
        kl.DATACENTER.GAME_DATA.goHallZoneListInfo = undefined;
      },

      [Lobby.game_playtype_list]: () => {
        this.updateHallMainUI();
        askForEntries();
      },
      [Lobby.game_zone_list]: () => {
        this.unschedule(this.zonesAreLate);
        onGameZoneList(this);
      },
      [Lobby.game_zone_list_fail]: (reason) => this.onGameZoneListFail(reason),
      [Lobby.click_game_zone]: (zone) => onGameZoneClick(this, zone),
      [Lobby.quick_start_game]: clickQuickStart,

      [Guandan.game_start]: () => this.goToTable(),
      [Invite.room_info]: () => this.goToTable(),
      [Invite.room_dismissInfo]: tellRoomEnd,
      [Invite.room_player]: forgetLostSeat,
      [User.user_info_guandan]: showFriendsGrade,
      [Match.countdown]: onMatchCountDown,
      [Match.notice]: onMatchNotice,
      [Match.close_over_ui]: askForMatchNews,
      [Match.close_signup_ui]: showRegisterAwardDialog,
      [Dialog.show_grade_up_award]: (award) => {
        keepGradeUp(award);
        this.scheduleOnce(showGradeUp, GRADE_UP_SECONDS);
      },
    });
  }

  private onGeneralMsg(message: GeneralMsg) {
    const { requestMsgType, reasonType, result, reason } = message;
    onReturnRefused(message);
    if (requestMsgType === headOf(ReqGameZoneSchema) && result > 0) this.onGameZoneListFail(reason);
    if (requestMsgType === headOf(ReqOtherBonusSchema) && reasonType === EBonusReqType.eVideoAdAward) {
      kl.NET.OTHERMSG_PROXY.hallVideoAdListReq();
    }
  }

  private readonly zonesAreLate = () => this.onGameZoneListFail(NO_ANSWER);

  private onGameZoneListFail(reason: string) {
    this.unschedule(this.zonesAreLate);
    this.offerRetry(reason, () => this.askForZones());
  }

  private offerRetry(contentText: string, retry: () => void) {
    kl.POPLAYER_MGR?.hideFlashLoading();
    kl.POPLAYER_MGR?.showCommonDialog1({
      contentText,
      rightBtnText: CommonDialogBtnText.retry,
      rightCallback: () => {
        kl.POPLAYER_MGR?.showFlashLoading();
        retry();
      },
    });
  }
}

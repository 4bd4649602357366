/*
 * Runs the menu at a table: opens and closes its sheet, shows the items that fit the player's
 * situation, and passes their clicks on. Each item closes the sheet, after which a popup opens, a
 * request is sent or GameMgr takes over the exit. While a table is being looked for, the exit
 * takes two steps: a request to cancel, and the server's answer, which sends the player back to
 * the list of zones.
 */
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { CommonDialogBtnText, CommonDialogTitleText } from "../../core/popups/CommonDialogTexts";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { EOpenedFrom } from "../../core/TypeDefs";
import { Component, Sprite } from "../../engine";
import { headOf } from "../../wire/envelope";
import { ELobbyReqType } from "../../wire/hall";
import { type GeneralMsg, ReqLobbyMsgSchema } from "../../wire/messages";
import { EInviteRoomAction } from "../../wire/rooms";
import { GameMgr } from "./GameMgr";

const { Global, Guandan } = EventDefs;
const { Hall } = PrefabConf;
const { hide_gamebg_guide } = StorageKeys.Setting;

/** The click data of a button that stands outside the menu. */
const OUTSIDE = "1";

/** The menu in the corner of the table. */
export class TopMenu extends Component {
  /** While a table is being looked for, the way out ends the search. */
  private showMatching = false;
  /**
   * Read only when the sheet opens or closes, so a change shows at the next click.
   */
  private isPosDown = false;

  override onLoad() {
    const isKnown = LocalStorageMgr.getBoolean(hide_gamebg_guide) || kl.CONFIG.isNoctar;
    this.at("txt_tip_zhiyin").active = !isKnown;
  }

  override onEnable() {
    listen(this, {
      [Global.touch_blank_screen]: () => this.open(false),
      [Global.general_msg]: (result) => this.onGeneralMsg(result),
    });
  }

  /** The open menu's button points the other way. */
  setBtnIsDown(isPosDown: boolean) {
    this.isPosDown = isPosDown;
  }

  showMatchingLayer() {
    this.showMatching = true;
  }

  hideMatchingLayer() {
    this.showMatching = false;
  }

  /**
   * The end of a game also counts as having seen the hint, even if the menu was never opened.
   */
  onGameOver() {
    this.hideGamebgGuide();
  }

  /**
   * The items are chosen anew at each click, since the room or its master may have changed: only
   * the master can dismiss a room, and the bag is offered only outside rooms. This happens before
   * the sheet is toggled, so it never opens with old items.
   */
  onClickMenu() {
    const room = kl.DATACENTER.GAME_DATA.buddyRoomInfo;
    this.at("menuNode/btn_dissroom").active = !!room && kl.DATACENTER.USER_DATA.isMyUserId(room.masterId);
    this.at("menuNode/btn_goods").active = !room;
    this.open(!this.at("menuNode").active);
    this.hideGamebgGuide();
  }

  onClickSet() {
    this.openScreen(Hall.setting_node);
  }

  clickBtnGoods() {
    this.openScreen(Hall.goods_box);
  }

  onClickExit() {
    const { GAME_DATA } = kl.DATACENTER;
    GAME_DATA.gameTaxPrevixRoom = 0;
    this.open(false);
    // During a search only the request to cancel goes out here; the player leaves in onGeneralMsg,
    // once the server has agreed.
    if (!this.showMatching) GameMgr.instance.onClickBtnExitGame();
    else kl.NET.LOBBY_PROXY.lobbyReq(ELobbyReqType.eCancelMatching, GAME_DATA.zoneInfo?.zoneAdaptID);
  }

  /**
   * Without a room nothing is asked. The room is kept from the click, so a confirmation dismisses
   * the one that the dialog was about.
   */
  onClickBtnDismissRoom(place: string) {
    const room = kl.DATACENTER.GAME_DATA.buddyRoomInfo;
    if (room) {
      kl.POPLAYER_MGR?.showCommonDialog1({
        title: CommonDialogTitleText.dismiss_room,
        contentText: "是否要解散当前房间？",
        leftBtnText: CommonDialogBtnText.cancel,
        rightBtnText: CommonDialogBtnText.confirm,
        rightCallback: () =>
          kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(EInviteRoomAction.eDismissRoom, room.roomNo),
      });
    }
    // A button outside the menu passes "1", and the sheet then stays as it is.
    if (place !== OUTSIDE) this.open(false);
  }

  /**
   * The one place that changes the sheet, so that the button's icon always matches it. The arrow
   * is turned by 90 or -90 degrees; the angle goes back to 0 on closing, or the menu glyph would
   * stay turned.
   */
  private open(on: boolean) {
    this.at("menuNode").active = on;
    const icon = this.part("btnMenu/icon", Sprite);
    icon.picture = on ? "icons/glyph-arrow" : "icons/glyph-menu";
    icon.node.angle = on ? (this.isPosDown ? -90 : 90) : 0;
  }

  private openScreen(entry: typeof Hall.setting_node | typeof Hall.goods_box) {
    this.open(false);
    kl.POPLAYER_MGR?.open(entry, { from: EOpenedFrom.eTable });
  }

  /** When the search cannot be ended any more, it goes on. */
  private onGeneralMsg({ requestMsgType, reasonType, result, reason }: GeneralMsg) {
    // General messages answer other requests too, so both the request's type and its reason must
    // match.
    const isAnswer =
      requestMsgType === headOf(ReqLobbyMsgSchema) && reasonType === ELobbyReqType.eCancelMatching;
    if (isAnswer && result === 0) EventMgr.emit(Guandan.exit_go_hall_zonelist, reason);
  }

  /** The hint is gone for good once the menu has been opened. */
  private hideGamebgGuide() {
    const tip = this.at("txt_tip_zhiyin");
    // Once the hint is hidden, later clicks end here and don't write to the storage again.
    if (!tip.active) return;
    tip.active = false;
    LocalStorageMgr.setItem(hide_gamebg_guide, true);
  }
}

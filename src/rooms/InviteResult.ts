import { SEATS_AT_A_TABLE } from "../cards/GameEnums";
import { GameMgr } from "../common/game/GameMgr";
import { comeIn, peekThrough, showOutcome } from "../common/game/outcome";
import { RoomTools } from "../common/game/RoomTools";
import { ResultColumn } from "../common/players/ResultColumn";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { PopComponent } from "../core/popups/PopComponent";
import { getPlayerPosBySeatId } from "../core/utils/seats";
import { Label } from "../engine";
import type { GDBuddyRoomPlayer, RspGDBuddyRoomDismissInfo, RspGDBuddyRoomPlayer } from "../wire/messages";
import { EInviteRoomAction, ERoomPlayerActionType, hasWonRoom } from "../wire/rooms";
import { askRooms } from "./askRooms";
import { showGuestResult } from "./showGuestResult";

interface EndOfRoom {
  dismissInfo: RspGDBuddyRoomDismissInfo;
  /** What has ended the room, for all to read. */
  progress_info: string;
  /** It goes by itself then: the others play on. */
  seconds?: number;
}

const isAway = ({ onlineStatus }: GDBuddyRoomPlayer) => onlineStatus === 0;

/** All that a room has agreed on is played: who has won, and does it play again? */
export class InviteResult extends PopComponent {
  private progress = "";
  private mayContinue = false;
  private end?: RspGDBuddyRoomDismissInfo;

  override onLoad() {
    peekThrough(this.node);
  }

  override onEnable() {
    listen(this, { [EventDefs.Invite.room_player]: (news) => this.onRoomPlayer(news) });
  }

  updateUI({ dismissInfo, progress_info, seconds }: EndOfRoom) {
    const { masterUserId, roomPlayers } = dismissInfo;
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    const own = roomPlayers.find(({ userId }) => USER_DATA.isMyUserId(userId));
    for (const player of roomPlayers) {
      const position = getPlayerPosBySeatId(player.seatNo, own?.seatNo ?? 1);
      const column = this.part(`body/players/player${position}`, ResultColumn);
      showGuestResult(column, player, masterUserId);
      comeIn(column.node, position % 2 === 0 ? -1 : 1);
    }
    showOutcome(this.node, !!own && hasWonRoom(own));
    this.progress = progress_info;
    const isComplete = GAME_DATA.buddyRoomInfo?.roomPlayers.length === SEATS_AT_A_TABLE;
    this.mayContinue = isComplete && USER_DATA.isMyUserId(masterUserId);
    this.end = dismissInfo;
    this.offerToContinue();
    if (seconds) this.scheduleOnce(() => this.node.destroy(), seconds);
  }

  /** All four hear of it, and their results close. */
  async onClickBtnContinueGame() {
    const isDone = await askRooms(EInviteRoomAction.eContinueGame);
    if (!isDone && this.isValid) this.offerToContinue(false);
  }

  onClickBtnLeave() {
    GameMgr.instance.leaveInviteRoom(true);
  }

  /** Whoever was only cut off may be back in a moment. */
  private onRoomPlayer(news: RspGDBuddyRoomPlayer) {
    if (news.action === ERoomPlayerActionType.eContinueGame) return this.node.destroy();
    if (this.end && RoomTools.notePresence(news, this.end)) this.offerToContinue();
  }

  /** Without all four there is no other round. */
  private offerToContinue(on = this.mayContinue && !this.end?.roomPlayers.some(isAway)) {
    this.at("body/buttons/btn_continue").active = on;
    const { progress } = this;
    this.part("body/lb_progress", Label).text = progress && progress + (on ? "，可点击继续重新开始！" : "。");
  }
}

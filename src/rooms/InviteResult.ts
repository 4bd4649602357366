import { SEATS_AT_A_TABLE } from "../cards/GameEnums";
import { GameMgr } from "../common/game/GameMgr";
import { peekThrough } from "../common/game/peek";
import { EventDefs } from "../core/EventDefs";
import { idle } from "../core/idle";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { PopComponent } from "../core/PopComponent";
import { getMinScale } from "../core/utils/screen";
import { getPlayerPosBySeatId } from "../core/utils/seats";
import { Label, Sprite, tween } from "../engine";
import { EInviteRoomAction, ERoomPlayerActionType } from "../wire/kinds";
import type { RspGDBuddyRoomDismissInfo, RspGDBuddyRoomPlayer } from "../wire/messages";
import { hasWonRoom } from "../wire/rooms";
import { act } from "./askRooms";
import { InviteResultPlayer } from "./InviteResultPlayer";

const { eContinueGame, eKickPlayer, eLeaveRoom, eOffline } = ERoomPlayerActionType;

/** Without all four there is no other round. */
const GOING: readonly number[] = [eKickPlayer, eLeaveRoom, eOffline];

interface EndOfRoom {
  dismissInfo: RspGDBuddyRoomDismissInfo;
  /** What has ended the room, for all to read. */
  progress_info: string;
}

/** All that a room has agreed on is played: who has won, and does it play again? */
export class InviteResult extends PopComponent {
  private progress = "";

  override onLoad() {
    peekThrough(this.at("body"), this.at("black_bg"));
    this.node.on("resized", this.fit, this);
    this.fit();
  }

  override onEnable() {
    listen(this, { [EventDefs.Invite.room_player]: (news) => this.onRoomPlayer(news) });
  }

  updateUI({ dismissInfo, progress_info }: EndOfRoom) {
    const { masterUserId, roomPlayers } = dismissInfo;
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    const own = roomPlayers.find(({ userId }) => USER_DATA.isMyUserId(userId));
    for (const player of roomPlayers) {
      const column = `body/players/player${getPlayerPosBySeatId(player.seatNo, own?.seatNo ?? 1)}`;
      this.at(column).active = true;
      this.part(column, InviteResultPlayer).updateResult(player, masterUserId);
    }
    this.showOutcome(!!own && hasWonRoom(own));
    this.progress = progress_info;
    const isComplete = GAME_DATA.buddyRoomInfo?.roomPlayers.length === SEATS_AT_A_TABLE;
    this.offerToContinue(isComplete && USER_DATA.isMyUserId(masterUserId));
  }

  /** All four hear of it, and their results close. */
  async onClickBtnContinueGame() {
    const answer = await act(EInviteRoomAction.eContinueGame);
    if (!answer && this.isValid) this.offerToContinue(false);
  }

  onClickBtnLeave() {
    GameMgr.instance.leaveInviteRoom(true);
  }

  private onRoomPlayer({ action, seatNo }: RspGDBuddyRoomPlayer) {
    if (action === eContinueGame) this.node.destroy();
    else if (seatNo > 0 && GOING.includes(action)) this.offerToContinue(false);
  }

  private offerToContinue(on: boolean) {
    this.at("body/buttons/btn_continue").active = on;
    const { progress } = this;
    this.part("body/lb_progress", Label).text = progress && progress + (on ? "，可点击继续重新开始！" : "。");
  }

  private showOutcome(hasWon: boolean) {
    this.part("black_bg", Sprite).picture = hasWon ? "table/result-back-win" : "table/result-back-lose";
    this.part("body/title", Sprite).picture = hasWon ? "table/result-win" : "table/result-lose";
    const rays = this.at("body/rays");
    rays.active = hasWon;
    if (hasWon) idle(rays, tween(rays).by(40, { angle: -360 }).forever());
  }

  private fit() {
    this.at("body/players").scale = getMinScale();
  }
}

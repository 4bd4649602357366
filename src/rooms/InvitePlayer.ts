/*
 * Offers an empty seat at the player's own table: he can move there, or, as master of a room that
 * allows it, call an AI to it. The seat hides itself when a player is given. Both buttons send the
 * seat number that show works out, so show has to run before they are of use.
 */
import { SEATS_AT_A_TABLE } from "../cards/GameEnums";
import { BasePlayer } from "../common/players/BasePlayer";
import { SeatDirection } from "../common/players/SeatDirection";
import { kl } from "../core/kl";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { getSeatIdByPlayerPos, tableNoOf } from "../core/utils/seats";
import type { GDBuddyRoomPlayer, RspGDBuddyRoomInfo } from "../wire/messages";
import { EInviteRoomAction } from "../wire/rooms";
import { askRooms } from "./askRooms";

/** A seat at the own table as long as nobody has taken it. */
export class InvitePlayer extends BasePlayer {
  private seatNo = 0;

  show({ masterId, mySeatNo, roomRule }: RspGDBuddyRoomInfo, player: GDBuddyRoomPlayer | undefined) {
    const mayInviteAi = !!roomRule?.allowAI && kl.DATACENTER.USER_DATA.isMyUserId(masterId);
    // Seats are numbered on from table to table. With four to a table, first is 0 at table 1 and 4
    // at table 2, and the seat within the table is added to it.
    const first = (tableNoOf(mySeatNo) - 1) * SEATS_AT_A_TABLE;
    this.seatNo = first + getSeatIdByPlayerPos(this.playerPos, mySeatNo);
    this.node.active = !player;
    this.part("direction", SeatDirection).init(this.seatNo);
    this.at("btn_ai").active = mayInviteAi;
    // This comes before the next line reads the flag, which would otherwise show the tip once
    // more.
    if (player && mayInviteAi) this.dismissTip();
    this.at("tip_ai").active = mayInviteAi && !LocalStorageMgr.getBoolean(this.tipKey);
  }

  onClickBtnChangeSeatId() {
    askRooms(EInviteRoomAction.eChangeSeatId, { data: `${this.seatNo}` });
  }

  onClickBtnInviteAi() {
    askRooms(EInviteRoomAction.eInviteAi, { data: `${this.seatNo}` });
    this.dismissTip();
  }

  private get tipKey() {
    // Each position at the table has its own flag. The bare key is the one that InviteCreateRoom
    // stores for its own tip.
    return `${StorageKeys.Guide.private_ai_join}${this.playerPos}`;
  }

  /** Who has once seen somebody sit here needs it no more. */
  private dismissTip() {
    LocalStorageMgr.setItem(this.tipKey, true);
    this.at("tip_ai").active = false;
  }
}

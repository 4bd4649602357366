/*
 * Shows a friends' room over the table and sends what the player asks for there. Room info, single
 * player changes and the start of a deal all end in onBuddyRoomInfo, which keeps the room in
 * roomInfo and redraws the seats, the middle and the upper edge from it. The buttons change
 * nothing on screen by themselves: they send a request, and the view follows the server's news.
 * Whether a deal is running or its result is still up is read from GAME_DATA, so that has to be
 * current before the handlers are called.
 */
import { EPlayerPos, SEATS_AT_A_TABLE } from "../cards/GameEnums";
import type { GameStartData } from "../cards/GameStartData";
import { askForRoom } from "../common/game/askForRoom";
import { putInto, putOn, seat } from "../common/game/putInto";
import { RoomTools } from "../common/game/RoomTools";
import { type TablePlaces, tablePlaces, tableScales } from "../common/game/tablePlaces";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { dressAs } from "../core/kit";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { PopComponent } from "../core/popups/PopComponent";
import { upperBar } from "../core/utils/screen";
import { getPlayerPosBySeatId } from "../core/utils/seats";
import { type Box, cornerRoom, Label, visibleSize } from "../engine";
import type { RspGDBuddyRoomInfo, RspGDBuddyRoomPlayer } from "../wire/messages";
import { EInviteRoomAction, ERoomPlayerActionType, isDuplicateRule } from "../wire/rooms";
import { askRooms, getReady } from "./askRooms";
import { InvitePlayer } from "./InvitePlayer";
import { InviteRoomRule } from "./InviteRoomRule";
import { inviteFriends } from "./inviteFriends";
import { progressText, ruleLines } from "./roomTexts";

const { eContinueGame, eEnterRoom, eReturnRoom } = ERoomPlayerActionType;

/**
 * The values go into the node names, head_1 to head_3, and also index the seats of the table
 * places.
 */
const OTHERS = [EPlayerPos.eRightPlayer, EPlayerPos.eFacePlayer, EPlayerPos.eLeftPlayer];

/** After a deal its result comes first. */
const RESULT_SECONDS = 2.1;

/**
 * Lies over the table while the player is in a friends' room: between the deals with empty seats, the rule and what to
 * do, during a deal only with what stands at the upper edge.
 */
export class InviteUI extends PopComponent {
  override readonly isPartOfScene = true;
  private roomInfo?: RspGDBuddyRoomInfo;

  override onLoad() {
    for (const pos of OTHERS) this.part(`head_${pos}`, InvitePlayer).initPlayerPos(pos);
    this.node.on("resized", this.fit, this);
    // The event tells only of later changes in size, so the first placing is done by hand.
    this.fit();
  }

  onGameStart({ currPlayNum }: GameStartData, room = this.roomInfo) {
    if (room) this.onBuddyRoomInfo(room);
    // This has to follow onBuddyRoomInfo, which may just have shown the middle or set the timer
    // for it and has refreshed the seats. The timer is found by its function, which is why
    // showMiddle is a field holding one arrow function.
    this.unschedule(this.showMiddle);
    this.at("nd_middle").active = false;
    for (const pos of OTHERS) this.at(`head_${pos}`).active = false;
    this.updateTopInfo(currPlayNum);
  }

  onBuddyRoomInfo(room: RspGDBuddyRoomInfo) {
    const { overData, startData } = kl.DATACENTER.GAME_DATA;
    this.roomInfo = room;
    for (const pos of OTHERS) {
      // Seats are turned so that the own one is position 0: from seat 1, seat 3 is position 2,
      // opposite. A position where nobody is found is passed on as undefined and stands for an
      // empty seat.
      const player = room.roomPlayers.find(
        ({ seatNo }) => getPlayerPosBySeatId(seatNo, room.mySeatNo) === pos,
      );
      this.part(`head_${pos}`, InvitePlayer).show(room, player);
    }
    this.at("nd_middle").active = false;
    // While a result is on the table the middle waits behind it. Each new room info in that time
    // starts the wait again.
    if (overData) this.scheduleOnce(this.showMiddle, RESULT_SECONDS);
    else this.showMiddle();
    // A deal running in this room knows its number best. Otherwise the room's own count is used,
    // and 0 means no deal yet, which leaves the upper edge as it is.
    if (startData?.roomId === room.roomNo) this.updateTopInfo(startData.currPlayNum);
    else if (room.playNum > 0) this.updateTopInfo(room.playNum);
  }

  /** Somebody has come, gone or changed. */
  onBuddyRoomPlayer({ action, roomPlayer }: RspGDBuddyRoomPlayer) {
    const { roomInfo: room } = this;
    if (!room) return;
    if (action === eContinueGame) return this.clearTopInfo();
    // The message carries one player only, so the whole room is asked for too. What did come is
    // still applied below without waiting.
    if (action === eEnterRoom || action === eReturnRoom) askForRoom(room);
    if (!roomPlayer) return;
    RoomTools.updateGuest(roomPlayer, room);
    // Somebody without a seat changes nothing that is drawn here. The same room object is passed
    // on, now holding the guest's new state.
    if (roomPlayer.seatNo > 0) this.onBuddyRoomInfo(room);
  }

  onClickBtnReady() {
    // Decided by the last status from the server, so the request is the opposite of what the
    // button's text is based on.
    getReady(this.isReady ? EInviteRoomAction.eCancelReady : EInviteRoomAction.eReady);
  }

  onClickBtnStartGame() {
    getReady(EInviteRoomAction.eTrainModeStartGame);
  }

  onClickBtnInvite() {
    if (this.roomInfo) inviteFriends(this.roomInfo);
  }

  /** The master of two tables looks after both. */
  clickBtnRoomDetailByMaster() {
    EventMgr.emit(EventDefs.Invite.master_click_roomdetail_duplicate);
  }

  async onClickBtnBuddyRoomStandings() {
    // Two tables have a dialog of their own, opened without asking for standings here.
    if (this.isDuplicate) {
      kl.POPLAYER_MGR?.open(PrefabConf.Guandan.buddyroom_review_duplicate);
      return;
    }
    const answer = EventDefs.Invite.room_standings;
    const standings = await askRooms(EInviteRoomAction.eRoomStandings, { answer });
    // If no answer comes, nothing opens. Otherwise the first value that came with the event is
    // handed to the dialog.
    if (standings) kl.POPLAYER_MGR?.open(PrefabConf.Guandan.invite_standings, standings[0]);
  }

  private get isDuplicate() {
    return isDuplicateRule(this.roomInfo?.roomRule);
  }

  private get isReady() {
    const own = this.roomInfo?.roomPlayers.find(({ userId }) => kl.DATACENTER.USER_DATA.isMyUserId(userId));
    return own?.readyStatus === 1;
  }

  /** Nobody needs it while four play. */
  private readonly showMiddle = () => {
    const { roomInfo: room, isReady } = this;
    // The check is made when the timer fires, not when it is set, because a deal may have begun or
    // the room may have filled up since.
    if (!room || (kl.DATACENTER.GAME_DATA.startData && room.roomPlayers.length === SEATS_AT_A_TABLE)) return;
    this.at("nd_middle").active = true;
    this.part("nd_middle/rule", InviteRoomRule).updateRuleInfo(room);
    this.part("nd_middle/lb_progress", Label).text = progressText(room);
    const isTraining = room.roomRule?.trainMode === 1;
    const mayInvite = kl.CONFIG.USE_SHARE && room.roomPlayers.length < SEATS_AT_A_TABLE;
    const ready = this.at("nd_middle/buttons/btn_ready");
    // Ready and start exclude each other: in a practice room nobody gets ready, and any guest may
    // start.
    ready.active = !isTraining;
    this.at("nd_middle/buttons/btn_start").active = isTraining;
    this.at("nd_middle/buttons/btn_invite").active = mayInvite;
    this.at("nd_middle/buttons/btn_roomdetail").active =
      this.isDuplicate && kl.DATACENTER.USER_DATA.isMyUserId(room.masterId);
    this.part("nd_middle/buttons/btn_ready/txt", Label).text = isReady ? "取消准备" : "准备";
    dressAs(ready, isReady ? "quiet" : "primary");
  };

  /** From the first deal on. */
  private updateTopInfo(deal: number) {
    const { roomInfo: room } = this;
    if (!room?.roomRule) return;
    // At two tables the rule stands on the cloth, and during a deal the way to the scores does too.
    const { isDuplicate } = this;
    // At two tables the button depends on scoreShow and on no deal running. At a single table it
    // needs all four seats taken.
    const showsScores = room.roomRule.scoreShow === 1 && !kl.DATACENTER.GAME_DATA.startData;
    const isComplete = room.roomPlayers.length === SEATS_AT_A_TABLE;
    this.at("nd_top/btn_standings").active = isDuplicate ? showsScores : isComplete;
    this.at("nd_top/rule").active = !isDuplicate;
    this.at("nd_top/topMenu/txt_tip_zhiyin").active = false;
    // The prefab has three labels for this, lb_line0 to lb_line2, so ruleLines may not give more
    // than three lines.
    for (const [index, line] of ruleLines(room.roomRule, deal).entries()) {
      this.part(`nd_top/rule/lb_line${index}`, Label).text = line;
    }
  }

  /** The room begins anew, as its next record will tell. */
  private clearTopInfo() {
    for (const name of ["btn_standings", "rule"]) this.at(`nd_top/${name}`).active = false;
  }

  /** Everything stands where the table has room for it. */
  private fit() {
    const { width, height } = visibleSize();
    const { scale: bars, left } = upperBar();
    const places = tablePlaces({ width, corner: cornerRoom(), phase: "wait" });
    const top = this.at("nd_top");
    top.scale = bars;
    // The size is divided by the scale so that the bar still covers the whole view: 1600 at a
    // scale of 0.8 makes 2000 units, which are drawn 1600 wide.
    top.setSize(width / bars, height / bars);
    top.x = left;
    const { news, tools } = places;
    // Where games for gold have the card recorder.
    putOn(this.at("nd_top/btn_standings"), tools[0]);
    // The upper half of the space for news, as y grows upwards here.
    const upper = { ...news, y: news.y + news.height / 2, height: news.height / 2 };
    // The height is the rule panel's own 98, scaled like the rest of the bar.
    putInto(this.at("nd_top/rule"), { ...news, y: news.y - 16 * bars, height: 98 * bars }, bars);
    putInto(this.at("nd_top/topMenu/txt_tip_zhiyin"), upper, bars);
    for (const pos of OTHERS)
      seat(this.at(`head_${pos}`), places.seats[pos]!.seat, pos === EPlayerPos.eFacePlayer);
    putInto(this.at("nd_middle"), middleOf(places), tableScales(width).seats);
  }
}

const GAP = 8;

/** Between the side seats, from what the partner says of himself down to the own bar. */
function middleOf({ seats: [own, right, partner, left] }: TablePlaces): Box {
  const x = left.seat.x + left.seat.width + GAP;
  // With y growing upwards, the top edge of the own bar is the floor. An own seat at 10 with
  // height 90 gives y 108, and a partner's mark at 500 then leaves a height of 500 - 8 - 108 =
  // 384.
  const y = own.seat.y + own.seat.height + GAP;
  return { x, y, width: right.seat.x - GAP - x, height: partner.mark.y - GAP - y };
}

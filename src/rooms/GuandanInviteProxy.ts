/*
 * Sends the requests about friends' rooms and turns the server's messages into events for the rest
 * of the game. Requests to create, enter, return to or leave a room also begin or end the visit in
 * GAME_DATA, and that visit decides which room news is let in. Accepted news is recorded before
 * its event goes out, so listeners find the record up to date. Own seat 0 means watching, and both
 * kinds of news are sent out by it.
 */
import { SEATS_AT_A_TABLE } from "../cards/GameEnums";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { settings } from "../core/settings";
import { answer, type NewsOf } from "../net/answers";
import { type Fields, MessageProxy } from "../net/MessageProxy";
import {
  type GDBuddyRoomRule,
  ReqGDBuddyCreateRoomSchema,
  ReqGDBuddyRoomActionSchema,
  type RspGDBuddyRoomDismissInfo,
  RspGDBuddyRoomDismissInfoSchema,
  type RspGDBuddyRoomInfo,
  RspGDBuddyRoomInfoSchema,
  type RspGDBuddyRoomPlayer,
  RspGDBuddyRoomPlayerSchema,
  RspGDBuddyRoomStandingStaticsSchema,
  RspGDBuddyRoomStandingsSchema,
  RspGDBuddyStandingsSchema,
  RspGDBuddyZbRoomStaticsSchema,
  RspGdBuddyRoomPlayLogsSchema,
} from "../wire/messages";
import { EInviteRoomAction, ERoomPlayerActionType, isDuplicateRule } from "../wire/rooms";

const { Invite } = EventDefs;
const { eEnterRoom, eLeaveRoom, eReturnMyRoomInfo } = EInviteRoomAction;

/**
 * Replies that are passed on as events with no handler of their own here.
 */
const answers = {
  [Invite.standings]: answer(RspGDBuddyStandingsSchema),
  [Invite.room_standings]: answer(RspGDBuddyRoomStandingsSchema),
  [Invite.zbroom_statics]: answer(RspGDBuddyZbRoomStaticsSchema),
  [Invite.game_over_room_standingstatics]: answer(RspGDBuddyRoomStandingStaticsSchema),
  [Invite.room_play_logs]: answer(RspGdBuddyRoomPlayLogsSchema),
};

declare module "../core/EventDefs" {
  // Gives the events their argument types: those in answers follow from the table, and those
  // emitted by hand are listed.
  interface EventArgs extends NewsOf<typeof answers> {
    "Invite.room_info": [room: RspGDBuddyRoomInfo];
    "Invite.watch_room_info": [room: RspGDBuddyRoomInfo];
    "Invite.room_dismissInfo": [end: RspGDBuddyRoomDismissInfo];
    "Invite.room_player": [news: RspGDBuddyRoomPlayer];
    "Invite.watch_room_player": [news: RspGDBuddyRoomPlayer];
  }
}

/** Speaks with the server about friends' rooms. Who has no seat in his room watches. */
export class GuandanInviteProxy extends MessageProxy {
  constructor() {
    super();
    this.tell(answers);
    this.hear(RspGDBuddyRoomInfoSchema, this.onBuddyRoomInfo);
    this.hear(RspGDBuddyRoomPlayerSchema, this.onBuddyRoomPlayer);
    this.hear(RspGDBuddyRoomDismissInfoSchema, this.onBuddyRoomDismissInfo);
  }

  createRoomReq(roomRule: Fields<GDBuddyRoomRule>) {
    // The new room has no number yet, so the visit begins without one.
    kl.DATACENTER.GAME_DATA.roomVisit.begin();
    return this.send(ReqGDBuddyCreateRoomSchema, { roomRule, password: settings.roomPassword });
  }

  roomActionReq(reqType: EInviteRoomAction, roomNo = 0, reqData = "", inviteUserId = 0) {
    console.info(`tabo-h5 : roomActionReq ${reqType} ${roomNo} "${reqData}" ${inviteUserId}`);
    const { roomVisit } = kl.DATACENTER.GAME_DATA;
    // The visit changes before the request goes out, so that the reply is judged by the new wish.
    // Other actions leave it alone.
    if (reqType === eEnterRoom || reqType === eReturnMyRoomInfo) roomVisit.begin(roomNo);
    if (reqType === eLeaveRoom) roomVisit.end();
    return this.send(ReqGDBuddyRoomActionSchema, { reqType, roomNo, reqData, inviteUserId });
  }

  /**
   * Settles the seat, asks the visit whether the news is wanted, and only then replaces the
   * record.
   */
  private onBuddyRoomInfo(room: RspGDBuddyRoomInfo) {
    const { GAME_DATA } = kl.DATACENTER;
    const seats = isDuplicateRule(room.roomRule) ? 2 * SEATS_AT_A_TABLE : SEATS_AT_A_TABLE;
    // A number beyond the seats means a spectator: with one table of four, 5 becomes 0. It is
    // written into the message itself, so the records and listeners below all see 0.
    if (room.mySeatNo > seats) room.mySeatNo = 0;
    // Drops news of a room that the player has left or didn't ask for. Having a seat counts here,
    // so the seat must be settled first.
    if (!GAME_DATA.roomVisit.hears(room.roomNo, room.mySeatNo > 0)) return;
    // A shallow copy: a later change of mySeatNo in one record doesn't reach the other, but the
    // list of players is shared by both.
    GAME_DATA.buddyRoomInfoDuplicate = { ...room };
    GAME_DATA.setMySeatNoDuplicate(room.mySeatNo);
    GAME_DATA.buddyRoomInfo = room;
    EventMgr.emit(room.mySeatNo > 0 ? Invite.room_info : Invite.watch_room_info, room);
  }

  /** What a spectator does concerns those who watch, but all of them go on when the room does. */
  private onBuddyRoomPlayer(news: RspGDBuddyRoomPlayer) {
    // Before the room is known the left side is false, so only news about seat 0 counts as
    // watched.
    const isWatched = kl.DATACENTER.GAME_DATA.buddyRoomInfo?.mySeatNo === 0 || news.seatNo === 0;
    if (isWatched) EventMgr.emit(Invite.watch_room_player, news);
    // For eContinueGame a spectator's client emits both events, the watchers' one first.
    if (!isWatched || news.action === ERoomPlayerActionType.eContinueGame) {
      EventMgr.emit(Invite.room_player, news);
    }
  }

  private onBuddyRoomDismissInfo(end: RspGDBuddyRoomDismissInfo) {
    // Without a recorded room there is nothing to dismiss, and the news is dropped.
    if (kl.DATACENTER.GAME_DATA.buddyRoomInfo) EventMgr.emit(Invite.room_dismissInfo, end);
  }
}

/*
 * Holds the stakes' multiple and decides how a player leaves a table. The exit button leads to one
 * of three ways: a match asks with a warning about giving up, a friends' room asks or is left
 * directly, and any other table is left at once. Leaving itself is a request to the server, an
 * event that others listen to, or both. The rule texts and bomb multiples are passed on from their
 * own modules.
 */
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { CommonDialogBtnText } from "../../core/popups/CommonDialogTexts";
import { EMatchSignType } from "../../wire/matches";
import { EInviteRoomAction } from "../../wire/rooms";
import { getBombMultiple } from "./bombMultiple";
import type { OfMatch } from "./matchRoad";
import * as roomRuleTexts from "./roomRuleTexts";

const { Guandan } = EventDefs;

/** What all tables share: the multiple that the stakes have reached, and the ways out that ask first. */
export class GameMgr {
  static readonly instance = new GameMgr();

  multiple = 1;

  /**
   * These functions live in modules of their own; as fields they can be reached through the one
   * instance.
   */
  readonly getBombMultiple = getBombMultiple;
  readonly formatOverNum = roomRuleTexts.formatOverNum;
  readonly getPlayNum = roomRuleTexts.getPlayNum;
  readonly getDoubleDownLevel = roomRuleTexts.getDoubleDownLevel;
  readonly getPlayLevel = roomRuleTexts.getPlayLevel;
  readonly getWaningCardNum = roomRuleTexts.getWaningCardNum;

  clear(): void {
    this.multiple = 1;
  }

  /**
   * A match is looked for first, so its warning wins even if room data is there too. The callback
   * is handed on to the match and room ways; at other tables only the event goes out and the
   * callback isn't run.
   */
  onClickBtnExitGame(callback?: () => void): void {
    const { GAME_DATA } = kl.DATACENTER;
    if (GAME_DATA.isInstMatch || GAME_DATA.isPrizeMatch || GAME_DATA.isSelfBuildMatch) {
      this.leaveInstMatch({ matchId: GAME_DATA.matchId, instMatchId: GAME_DATA.instMatchID }, callback);
    } else if (GAME_DATA.buddyRoomInfo || GAME_DATA.roomId > 0) {
      this.leaveInviteRoom(false, callback);
    } else {
      EventMgr.emit(Guandan.exit_go_hall_zonelist);
    }
  }

  quitMatchAndToHallScene({ matchId, instMatchId }: OfMatch): void {
    kl.NET.GUANDAN_MATCH_PROXY.quitMatch(matchId, instMatchId);
    EventMgr.emit(Guandan.exit_go_hall_scene);
  }

  /**
   * Nothing is sent until the left button is pressed. If no record of the match is found, the text
   * for a single player is shown. Without a popup manager nothing is asked and the player stays.
   */
  leaveInstMatch(running: OfMatch, callback?: () => void): void {
    const match = kl.DATACENTER.GAME_DATA.getZVMatchInfo(running.matchId);
    kl.POPLAYER_MGR?.showCommonDialog1({
      contentText:
        match?.signType === EMatchSignType.eTeam
          ? "是否确认离开？\n离开将会连带队友一起弃权本场比赛!"
          : "目前比赛还未打完，是否要残忍退赛？",
      leftBtnText: CommonDialogBtnText.quitMatch,
      leftCallback: () => {
        this.quitMatchAndToHallScene(running);
        callback?.();
      },
      rightBtnText: CommonDialogBtnText.stay,
    });
  }

  /**
   * Leaves without asking. The first room number that isn't 0 is taken: with no current room and a
   * roomId of 0, the number of the last room is used. If none is found, no request goes out, but
   * the local data is still cleared and the callback run.
   */
  leaveInviteRoomDirectly(callback?: () => void): void {
    const { GAME_DATA } = kl.DATACENTER;
    const { buddyRoomInfo, buddyRoomInfoDuplicate: last, roomId } = GAME_DATA;
    // Who reads how a room has ended that is closed by now would come along into the next.
    const roomNo = buddyRoomInfo?.roomNo || roomId || last?.roomNo || 0;
    if (roomNo > 0) kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(EInviteRoomAction.eLeaveRoom, roomNo);
    GAME_DATA.leaveRoom();
    callback?.();
  }

  /**
   * Asks only if a room record is there and `force` is off. With just a roomId there is no master
   * to tell the text by, so the room is left directly.
   */
  leaveInviteRoom(force: boolean, callback?: () => void): void {
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    const room = GAME_DATA.buddyRoomInfo;
    if (force || !room) {
      this.leaveInviteRoomDirectly(callback);
      EventMgr.emit(Guandan.exit_go_hall_scene);
      return;
    }
    kl.POPLAYER_MGR?.showCommonDialog1({
      contentText: USER_DATA.isMyUserId(room.masterId)
        ? "离开后，本房间将继续为你保留60分钟\n（可以微信邀请好友加入）"
        : "目前还未打完，是否要残忍离开？",
      leftBtnText: CommonDialogBtnText.leave,
      // Uses the room that was there when the dialog opened, even if the record has been replaced
      // since. Unlike the direct way, this sends the request alone and emits no event.
      leftCallback: () => {
        kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(EInviteRoomAction.eLeaveRoom, room.roomNo);
        callback?.();
      },
      rightBtnText: CommonDialogBtnText.stay,
    });
  }
}

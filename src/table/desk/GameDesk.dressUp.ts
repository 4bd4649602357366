/*
 * Brings the own seat into line with the user data after a change of looks. Head, clock and card
 * frames are compared with what the seat keeps, and only a difference is announced or redrawn, so
 * a second call with the same data changes nothing.
 */
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import type { GameDesk } from "./GameDesk";

/** The own player has changed what he wears: his seat follows. */
export function onUpdateUIInfo(desk: GameDesk) {
  const own = desk.getMyPlayer();
  if (!own?.userData) return;
  const { userID: userId, iconID: iconId, nickname, updateTime, userInfo } = kl.DATACENTER.USER_DATA;
  const { headFrameId, chatFrameId, cardFrameId } = kl.DATACENTER.USER_DATA;
  if (headFrameId !== own.headFrameId) {
    const isChecking = userInfo?.iconChecking;
    EventMgr.emit(EventDefs.User.update_user_head_info, {
      userId,
      iconId,
      headFrameId,
      nickname,
      updateTime,
      isChecking,
    });
    own.headFrameId = headFrameId;
  }
  // This needs no comparison: the frame is read from the seat when the next chat bubble is filled.
  own.chatFrameId = chatFrameId;
  const clockFrameId = userInfo?.userInfo?.clickId ?? 0;
  if (clockFrameId !== own.clockFrameId) {
    own.clockFrameId = clockFrameId;
    own.updateClockUI();
  }
  if (cardFrameId !== own.pokerFrameId) {
    own.pokerFrameId = cardFrameId;
    own.resetPokerFrameId(own.userData);
  }
}

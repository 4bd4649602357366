/*
 * Runs a single seat of the room: shows who sits there and in what state, and turns taps into
 * requests to change seats, invite a robot or remove the player. show stores the player, and the
 * click handlers later judge by him whether a request makes sense. Refusals known from his state
 * are told at once by a toast; everything else goes to the server through askRooms.
 */
import { PlayerHead } from "../../common/players/PlayerHead";
import { SeatDirection } from "../../common/players/SeatDirection";
import { kl } from "../../core/kl";
import { CommonDialogBtnText } from "../../core/popups/CommonDialogTexts";
import { Component, clock, escapeRichText, Label } from "../../engine";
import type { GDBuddyRoomPlayer, RspGDBuddyRoomInfo } from "../../wire/messages";
import { EInviteRoomAction, EPlayStatus, ROBOT } from "../../wire/rooms";
import { askRooms } from "../askRooms";
import { writeName } from "./plateName";

const { eChangeSeatId, eInviteAi, eKickPlayer } = EInviteRoomAction;

/** Whoever taps again this soon has done so by mistake. */
const TAP_PAUSE_MS = 1000;

/** One of the eight seats of a duplicate room. */
export class InviteDuplicatePlayer extends Component {
  /**
   * Given by the prefab, and needed before onLoad, which sets the direction from it.
   */
  seatNo = 0;
  private player: GDBuddyRoomPlayer | undefined;
  /**
   * Minus infinity makes the first tap pass, however early it comes.
   */
  private lastTap = Number.NEGATIVE_INFINITY;

  override onLoad() {
    this.part("direction", SeatDirection).init(this.seatNo);
  }

  show({ masterId, roomRule }: RspGDBuddyRoomInfo, player: GDBuddyRoomPlayer | undefined) {
    const { USER_DATA } = kl.DATACENTER;
    const isMaster = USER_DATA.isMyUserId(masterId);
    this.player = player;
    this.at("btn_sit").active = !player;
    this.at("btn_ai").active = isMaster && !player && !!roomRule?.allowAI;
    this.at("btn_remove").active = isMaster && !!player && player.userId !== masterId;
    const state = player && stateOf(player);
    this.at("mark_ready").active = player?.readyStatus === 1 && !state;
    this.at("lb_state").active = !!state;
    for (const name of ["head", "plate"]) this.at(name).active = !!player;
    // What depends on there being a player is hidden above, so an empty seat needs no more.
    if (!player) return;
    this.part("lb_state", Label).text = state ?? "";
    const { userId, icon, headID, userType } = player;
    const head = this.part("head", PlayerHead);
    head.updateHeadIcon({
      userId,
      iconId: icon,
      headFrameId: headID,
      isCircle: true,
      isOwner: userId === masterId,
      isRoomRobot: userType === ROBOT,
    });
    // The head covers the seat's own button, so a tap on it has to lead to the same handler.
    head.setBtnCallBack(this.onClickBtnChangeSeatId, this);
    writeName(this, "plate/name", player, { fontSize: 23, letters: 6 });
  }

  /** Whoever sits there is asked whether he would like to change. */
  async onClickBtnChangeSeatId() {
    // Taken before the wait: show may put another player here until the answer comes.
    const { player, seatNo } = this;
    if (clock.now - this.lastTap < TAP_PAUSE_MS) return;
    this.lastTap = clock.now;
    if (player && kl.DATACENTER.USER_DATA.isMyUserId(player.userId)) return;
    const refusal = player && whyStays(player);
    if (refusal) {
      kl.POPLAYER_MGR?.showToast(refusal);
      return;
    }
    const isDone = await askRooms(eChangeSeatId, { data: `${seatNo}` });
    // Falsy after a refusal, of which askRooms has told. On an empty seat there was nobody to ask,
    // hence no message.
    if (isDone && player) kl.POPLAYER_MGR?.showToast("换座请求发送成功");
  }

  onClickBtnInviteAi() {
    // Prevents a second invitation while the first is under way; the next show decides anew.
    this.at("btn_ai").active = false;
    askRooms(eInviteAi, { data: `${this.seatNo}` });
  }

  onClickBtnRemovePlayer() {
    const { player } = this;
    if (!player) return;
    const refusal = whyKept(player);
    if (refusal) {
      kl.POPLAYER_MGR?.showToast(refusal);
      return;
    }
    kl.POPLAYER_MGR?.showCommonDialog1({
      contentText: `确认将「${escapeRichText(player.nickname)}」踢出房间吗？`,
      leftBtnText: CommonDialogBtnText.cancel,
      rightBtnText: CommonDialogBtnText.confirm,
      // Sends the id of the player named in the dialog, even if the seat has changed hands since
      // it opened.
      rightCallback: () => askRooms(eKickPlayer, { data: `${player.userId}` }),
    });
  }
}

/** What keeps a player from getting ready. */
function stateOf({ userType, onlineStatus, playStatus }: GDBuddyRoomPlayer): string | undefined {
  // Being offline goes before any play status, but a robot is never called offline. A status
  // without an entry in STATES gives undefined, and only then can the ready mark appear.
  if (userType !== ROBOT && onlineStatus === 0) return "离线";
  return STATES[playStatus];
}

const STATES: Readonly<Record<number, string>> = {
  [EPlayStatus.ePlays]: "游戏中",
  [EPlayStatus.eDone]: "已打完",
};

/** Who has seen the cards of a deal can't play it at the other table. */
function whyStays({ playNum, playStatus }: GDBuddyRoomPlayer): string | undefined {
  // Goes first, so somebody in the middle of his third deal is told about the deals behind him,
  // not about the running one.
  if (playNum > 0) return "用户已打过至少一局游戏了，无法交换位置";
  if (playStatus === EPlayStatus.ePlays) return "此用户已在游戏中，无法交换位置";
  return playStatus === EPlayStatus.eDone ? "此用户打完所有对局，无法交换位置" : undefined;
}

/**
 * Unlike whyStays this ignores playNum: between two deals a player can be removed although he
 * can't change seats.
 */
function whyKept({ playStatus }: GDBuddyRoomPlayer): string | undefined {
  if (playStatus === EPlayStatus.ePlays) return "此用户已在游戏中，无法踢人";
  return playStatus === EPlayStatus.eDone ? "此用户已打完对局，无法踢人" : undefined;
}

import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { hear } from "../../core/listen";
import { preloadTable } from "../../core/preloadTable";
import { headOf } from "../../wire/envelope";
import { ELobbyReqType } from "../../wire/hall";
import { type GeneralMsg, ReqGDBuddyRoomActionSchema, ReqLobbyMsgSchema } from "../../wire/messages";
import { EResult } from "../../wire/results";
import { EInviteRoomAction } from "../../wire/rooms";

const { Global, Guandan, Invite } = EventDefs;

/** What the server says when there is neither a game nor a room, by the request's head and kind. */
const NO_GAME = `${headOf(ReqLobbyMsgSchema)}:${ELobbyReqType.eResumeGame}`;
const NO_ROOM = `${headOf(ReqGDBuddyRoomActionSchema)}:${EInviteRoomAction.eReturnMyRoomInfo}`;

/** Where a player belongs after the login: at the table of a game that goes on, in his room, or in the hall. */
export class Destination {
  private stopListening = () => {};
  private readonly ruledOut = new Set<string>();

  /** A login may come while the last one's question is still open. */
  ask() {
    this.stopListening();
    this.ruledOut.clear();
    this.stopListening = hear({
      [Guandan.game_start]: (startData) => this.goToTable({ startData }),
      [Invite.room_info]: (buddyRoomInfo) => this.goToTable({ buddyRoomInfo }),
      [Global.general_msg]: (result) => this.onGeneralMsg(result),
    });
    kl.NET.LOBBY_PROXY.lobbyReq(ELobbyReqType.eResumeGame);
    kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(EInviteRoomAction.eReturnMyRoomInfo);
  }

  private onGeneralMsg({ requestMsgType, reasonType, result }: GeneralMsg) {
    if (result === EResult.eRefused) this.ruledOut.add(`${requestMsgType}:${reasonType}`);
    if (!this.ruledOut.has(NO_GAME) || !this.ruledOut.has(NO_ROOM)) return;
    kl.DATACENTER.GAME_DATA.leaveRoom();
    this.go("HallScene");
  }

  /** Who sits at a table already gets a new one, and the old one takes its records along: but not this. */
  private goToTable(news: Partial<Pick<typeof kl.DATACENTER.GAME_DATA, "startData" | "buddyRoomInfo">>) {
    const { LOBBY_PROXY, USER_PROXY } = kl.NET;
    USER_PROXY.guandanUserInfoReq();
    USER_PROXY.vipInfoReq();
    LOBBY_PROXY.allGameZoneListReq();
    preloadTable(news.buddyRoomInfo?.roomRule);
    this.go("GameScene", () => Object.assign(kl.DATACENTER.GAME_DATA, news));
  }

  private go(scene: "GameScene" | "HallScene", onLaunched = () => {}) {
    this.stopListening();
    kl.POPLAYER_MGR?.hideLoadingLayer();
    kl.loadScene(scene, () => {
      kl.DATACENTER.COMMON_DATA.lastSceneName = "LogoScene";
      onLaunched();
    });
  }
}

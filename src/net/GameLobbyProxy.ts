import { kl } from "../core/kl";
import type { ELobbyReqType } from "../wire/kinds";
import { ReqGameZoneSchema, ReqLobbyMsgSchema } from "../wire/messages";
import { MessageProxy } from "./MessageProxy";

/** The lobby's messages. */
export class GameLobbyProxy extends MessageProxy {
  lobbyReq(reqType: ELobbyReqType, zoneAdaptID = 0, param = 0) {
    this.send(ReqLobbyMsgSchema, { reqType, gameID: kl.CONFIG.GAME_ID, zoneAdaptID, param });
  }

  allGameZoneListReq() {
    this.send(ReqGameZoneSchema, { gameID: kl.CONFIG.GAME_ID });
  }
}

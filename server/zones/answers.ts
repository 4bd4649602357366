import { ELobbyReqType } from "../../src/wire/kinds";
import {
  ReqGameZoneSchema,
  type ReqLobbyMsg,
  ReqLobbyMsgSchema,
  RespGameZoneListSchema,
} from "../../src/wire/messages";
import { EContinueType } from "../../src/wire/table";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";
import type { Player } from "../players/Player";
import type { Services } from "../Services";
import { playTypes, zoneInfo, zones } from "./content";

/** The rooms that are played in for gold, and the way to a table. */
export const zoneAnswers = [
  on(ReqGameZoneSchema, (player, { playType }) => {
    player.send(RespGameZoneListSchema, {
      defaultPlayType: playTypes[0]?.playType,
      zoneInfos: zones.filter((zone) => !playType || zone.playType === playType).map(zoneInfo),
    });
  }),

  on(ReqLobbyMsgSchema, ELobbyReqType.eMatchingGame, findTable),
  on(ReqLobbyMsgSchema, ELobbyReqType.eContinueGame, findTable),
  on(ReqLobbyMsgSchema, ELobbyReqType.eCancelMatching, (player, _, { tables }) => tables.cancel(player)),

  on(ReqLobbyMsgSchema, ELobbyReqType.eResumeGame, (player, _, { tables }) => {
    if (!tables.resume(player)) return refused("没有进行中的对局");
  }),
];

function findTable(player: Player, { reqType, zoneAdaptID, param }: ReqLobbyMsg, { tables }: Services) {
  const zone = zones.find(({ id }) => id === zoneAdaptID);
  if (!zone) return refused("房间不存在");
  const stays = reqType === ELobbyReqType.eContinueGame && param !== EContinueType.eChangeDesk;
  return tables.match(player, zone, stays);
}

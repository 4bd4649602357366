import { ELobbyReqType } from "../../src/wire/kinds";
import {
  ReqGameZoneSchema,
  type ReqLobbyMsg,
  ReqLobbyMsgSchema,
  RespGameZoneListSchema,
  RspGamePlayTypeMsgSchema,
  RspModuleEntryInfoSchema,
} from "../../src/wire/messages";
import { EContinueType } from "../../src/wire/table";
import { on, onKinds } from "../answers/handler";
import { refused } from "../answers/outcome";
import type { Player } from "../players/Player";
import type { Services } from "../Services";
import { playTypes, zoneInfo, zones } from "../table/zones";
import { hallEntries } from "./content";

function findTable(player: Player, { reqType, zoneAdaptID, param }: ReqLobbyMsg, { tables }: Services) {
  const zone = zones.find(({ id }) => id === zoneAdaptID);
  if (!zone) return refused("房间不存在");
  const stays = reqType === ELobbyReqType.eContinueGame && param !== EContinueType.eChangeDesk;
  return tables.match(player, zone, stays);
}

/** The hall: what it shows, and the way to a table. */
export const lobbyAnswers = [
  onKinds(ReqLobbyMsgSchema, {
    [ELobbyReqType.eMatchingGame]: findTable,
    [ELobbyReqType.eContinueGame]: findTable,
    [ELobbyReqType.eCancelMatching]: (player, _, { tables }) => tables.cancel(player),

    [ELobbyReqType.eResumeGame](player, _, { tables }) {
      if (!tables.resume(player)) return refused("没有进行中的对局");
    },

    [ELobbyReqType.eGamePlayTypeMsg](player, { param }) {
      player.send(RspGamePlayTypeMsgSchema, { gameTypeInfo: playTypes, param });
    },

    [ELobbyReqType.eModuleEntryInfo](player, { param: category }) {
      player.send(RspModuleEntryInfoSchema, { category, moduleEntry: hallEntries(category) });
    },
  }),

  on(ReqGameZoneSchema, (player, { playType }) => {
    player.send(RespGameZoneListSchema, {
      defaultPlayType: playTypes[0]?.playType,
      zoneInfos: zones.filter((zone) => !playType || zone.playType === playType).map(zoneInfo),
    });
  }),
];

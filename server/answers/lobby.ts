/*
 * Answers what the hall asks for: the play types, the entries of a category and the list of zones.
 * The answers are built from shared content and sent straight to the player, so these handlers
 * return no outcome. Only resuming a game ends in a refusal.
 */
import { ELobbyReqType } from "../../src/wire/kinds";
import {
  ReqGameZoneSchema,
  ReqLobbyMsgSchema,
  RespGameZoneListSchema,
  RspGamePlayTypeMsgSchema,
  RspModuleEntryInfoSchema,
} from "../../src/wire/messages";
import { hallEntries } from "../content/hall";
import { playTypes, zoneInfo, zones } from "../content/zones";
import { on, onKinds, refused } from "./handler";

/** The hall: what it shows, and the way to a table. */
export const lobbyAnswers = [
  onKinds(ReqLobbyMsgSchema, {
    [ELobbyReqType.eResumeGame]: () => refused("没有进行中的对局"),

    [ELobbyReqType.eGamePlayTypeMsg](player, { param }) {
      // Copies each type, so that the shared list stays as it is.
      const gameTypeInfo = playTypes.map((type) => ({ ...type, showOnHall: 1 }));
      player.send(RspGamePlayTypeMsgSchema, { gameTypeInfo, param });
    },

    [ELobbyReqType.eModuleEntryInfo](player, { param: category }) {
      player.send(RspModuleEntryInfoSchema, { category, moduleEntry: hallEntries(category) });
    },
  }),

  on(ReqGameZoneSchema, (player, { playType }) => {
    // A playType of 0 matches no filter and brings all zones; another value brings only the zones
    // of that type. The default is the first play type in the list.
    player.send(RespGameZoneListSchema, {
      defaultPlayType: playTypes[0]?.playType,
      zoneInfos: zones.filter((zone) => !playType || zone.playType === playType).map(zoneInfo),
    });
  }),
];

/*
 * Answers the hall's requests that concern gold rooms: listing them, and finding, leaving or
 * resuming a game. A search request goes through `findTable`, which turns the room's id into a
 * house and the request into a wish, and hands both to `search`. A refusal carries the text that
 * says why.
 */
import { ELobbyReqType } from "../../src/wire/hall";
import {
  ReqGameZoneSchema,
  type ReqLobbyMsg,
  ReqLobbyMsgSchema,
  RespGameZoneListSchema,
} from "../../src/wire/messages";
import { EContinueType, EGuandanPlayType } from "../../src/wire/table";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";
import { lesson } from "../players/lesson";
import type { Player } from "../players/Player";
import type { Services } from "../Services";
import { playTypes, type Zone, zoneInfo, zones } from "./content";
import type { Wish } from "./Search";

/** The rooms that are played in for gold, and the way to a table. */
export const zoneAnswers = [
  on(ReqGameZoneSchema, (player, { playType }) => {
    // A `playType` of 0 lists the rooms of every play type; one that is not dealt here gives an
    // empty list.
    player.send(RespGameZoneListSchema, {
      defaultPlayType: playTypes[0]?.playType,
      zoneInfos: zones.filter((zone) => !playType || zone.playType === playType).map(zoneInfo),
    });
  }),

  on(ReqLobbyMsgSchema, ELobbyReqType.eMatchingGame, findTable),
  on(ReqLobbyMsgSchema, ELobbyReqType.eContinueGame, findTable),
  on(ReqLobbyMsgSchema, ELobbyReqType.eCancelMatching, (player, _, { search }) => search.cancel(player)),

  on(ReqLobbyMsgSchema, ELobbyReqType.eResumeGame, (player, _, { tables }) => {
    // The audience is tried only when the player has no table of his own to resume.
    if (!tables.resume(player) && !tables.audience.show(player)) return refused("没有进行中的对局");
  }),
];

function findTable(player: Player, request: ReqLobbyMsg, { search }: Services) {
  const house = search.houseOf(request.zoneAdaptID);
  return house ? search.match(player, house, wishOf(player, house.zone, request)) : refused("房间不存在");
}

/** A client that has not heard of it yet may ask for a lesson that its player has had. */
function wishOf({ account }: Player, { playType }: Zone, { reqType, param }: ReqLobbyMsg): Wish {
  // `param` is read by request type: when continuing, everything but `eChangeDesk` keeps the
  // table.
  if (reqType === ELobbyReqType.eContinueGame) {
    return param === EContinueType.eChangeDesk ? "any table" : "same table";
  }
  const learns = param === EContinueType.eLesson && playType === EGuandanPlayType.eBombSeq;
  return learns && !lesson.of(account).isDone ? "lesson" : "any table";
}

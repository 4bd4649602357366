import { ELobbyReqType } from "../../src/wire/kinds";
import { ReqGameZoneSchema, ReqLobbyMsgSchema, RespGameZoneListSchema } from "../../src/wire/messages";
import { playTypes, zones } from "../content/zones";
import { on, refused } from "./handler";

export const lobbyAnswers = [
  on(ReqLobbyMsgSchema, (_, { reqType }) => {
    if (reqType === ELobbyReqType.eResumeGame) return refused("");
    return refused("暂未开放");
  }),
  on(ReqGameZoneSchema, (player, { playType }) => {
    player.send(RespGameZoneListSchema, {
      defaultPlayType: playTypes[0]?.playType,
      zoneInfos: zones
        .filter((zone) => !playType || zone.playType === playType)
        .map((zone) => ({ ...zone, zoneAdaptID: zone.id, fortuneMin: zone.least, fortuneMax: zone.most })),
    });
  }),
];

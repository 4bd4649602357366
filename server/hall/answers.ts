import { ELobbyReqType } from "../../src/wire/kinds";
import {
  ReqLobbyMsgSchema,
  RspGamePlayTypeMsgSchema,
  RspModuleEntryInfoSchema,
} from "../../src/wire/messages";
import { on } from "../answers/handler";
import { playTypes } from "../zones/content";
import { hallEntries } from "./content";

/** What the hall shows. */
export const hallAnswers = [
  on(ReqLobbyMsgSchema, ELobbyReqType.eGamePlayTypeMsg, (player, { param }) => {
    player.send(RspGamePlayTypeMsgSchema, { gameTypeInfo: playTypes, param });
  }),

  on(ReqLobbyMsgSchema, ELobbyReqType.eModuleEntryInfo, (player, { param: category }) => {
    player.send(RspModuleEntryInfoSchema, { category, moduleEntry: hallEntries(category) });
  }),
];

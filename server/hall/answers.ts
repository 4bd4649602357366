/*
 * Answers the two questions by which a client fills its hall: the play types, with the pop-ups of
 * the moment, and the entries of one category. The first also sets off gifts and greetings, which
 * follow the answer itself. Only the second gift is given whether or not the server greets.
 */
import { ELobbyReqType, EPlayTypeMoment } from "../../src/wire/hall";
import {
  ReqLobbyMsgSchema,
  RspGamePlayTypeMsgSchema,
  RspModuleEntryInfoSchema,
} from "../../src/wire/messages";
import { EGuandanPlayType } from "../../src/wire/table";
import { on } from "../answers/handler";
import { popUpsFor, sendNews, welcomeBack } from "../players/greeting";
import { lesson } from "../players/lesson";
import type { Player } from "../players/Player";
import { giveSecondGift } from "../players/welcome";
import { playTypes } from "../zones/content";
import { hallEntries } from "./content";

/** What the hall shows. */
export const hallAnswers = [
  on(ReqLobbyMsgSchema, ELobbyReqType.eGamePlayTypeMsg, (player, { param }, { greets }) => {
    // Any other value counts as being on the way to the zones, even one that the server doesn't
    // know.
    const moment = param === EPlayTypeMoment.eBackFromGame ? "backAtZones" : "zones";
    const popUps = greets ? popUpsFor(player, moment) : {};
    player.send(RspGamePlayTypeMsgSchema, { gameTypeInfo: playTypesFor(player), param, ...popUps });
    giveSecondGift(player);
    if (!greets) return;
    welcomeBack(player);
    sendNews(player);
  }),

  on(ReqLobbyMsgSchema, ELobbyReqType.eModuleEntryInfo, (player, { param: category }) => {
    player.send(RspModuleEntryInfoSchema, { category, moduleEntry: hallEntries(category, player.sp) });
  }),
];

/** Clients teach consecutive bombs as long as the hall shows them with a guide. */
function playTypesFor({ account }: Player) {
  // `playTypes` is shared by all players, so the changed entry is a copy.
  if (lesson.of(account).isDone) return playTypes;
  return playTypes.map((type) =>
    type.playType === EGuandanPlayType.eBombSeq ? { ...type, showOnHall: 1, fresherGuide: 1 } : type,
  );
}

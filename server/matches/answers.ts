import { EInstMatchReqType, EMatchListType, EMatchType } from "../../src/wire/matches";
import { ReqInstMatchDataSchema, RspGDZVMatchListSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";
import type { Player } from "../players/Player";
import { matchesOf } from "./timetable";

/** The matches that there are. Players build none yet. */
export const matchAnswers = [
  on(ReqInstMatchDataSchema, EInstMatchReqType.eMatchList, (player, { Param1 }, { clock }) => {
    const matchType = [EMatchType.eInstMatch, EMatchType.eESport].find((type) => String(type) === Param1);
    if (!matchType) return refused("没有这种比赛");
    const matchInfo = matchesOf(matchType, clock.now());
    player.send(RspGDZVMatchListSchema, { matchType, Param1, matchInfo });
  }),

  on(ReqInstMatchDataSchema, EInstMatchReqType.eSBMatchList, (player) => {
    sendBuiltByPlayers(player, EMatchListType.eSBMatchList);
  }),
  on(ReqInstMatchDataSchema, EInstMatchReqType.eMySBMatchList, (player) => {
    sendBuiltByPlayers(player, EMatchListType.eMySBMatchList);
  }),
];

function sendBuiltByPlayers(player: Player, listType: number) {
  player.send(RspGDZVMatchListSchema, { matchType: EMatchType.eSelfBuild, listType });
}

import { EInstMatchReqType, EMatchListType, EMatchType } from "../../src/wire/matches";
import { ReqInstMatchDataSchema, RspGDZVMatchListSchema } from "../../src/wire/messages";
import { onKinds } from "../answers/handler";
import { refused } from "../answers/outcome";
import type { Player } from "../players/Player";
import { matchesOf } from "./content";

/** The matches that there are. Players build none yet. */
export const matchAnswers = [
  onKinds(ReqInstMatchDataSchema, {
    [EInstMatchReqType.eMatchList](player, { Param1 }, { clock }) {
      const matchType = [EMatchType.eInstMatch, EMatchType.eESport].find((type) => String(type) === Param1);
      if (!matchType) return refused("没有这种比赛");
      player.send(RspGDZVMatchListSchema, {
        matchType,
        Param1,
        matchInfo: matchesOf(matchType, clock.now()),
      });
    },

    [EInstMatchReqType.eSBMatchList]: (player) => sendBuiltByPlayers(player, EMatchListType.eSBMatchList),
    [EInstMatchReqType.eMySBMatchList]: (player) => sendBuiltByPlayers(player, EMatchListType.eMySBMatchList),
  }),
];

function sendBuiltByPlayers(player: Player, listType: number): undefined {
  player.send(RspGDZVMatchListSchema, { matchType: EMatchType.eSelfBuild, listType });
}

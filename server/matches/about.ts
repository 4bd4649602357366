/*
 * Wraps a handler for requests about one match, so that it runs with a contest already looked up
 * for the asking player, or not at all.
 */
import type { EInstMatchReqType } from "../../src/wire/matches";
import { type ReqInstMatchData, ReqInstMatchDataSchema } from "../../src/wire/messages";
import { type Answered, on } from "../answers/handler";
import { refused } from "../answers/outcome";
import type { Player } from "../players/Player";
import type { Services } from "../Services";
import type { Contest } from "./Contest";

export const noSuchMatch = refused("比赛已解散或已经结束");

/** Handles what players ask about one match. */
export function about(
  type: EInstMatchReqType,
  handle: (player: Player, contest: Contest, request: ReqInstMatchData, services: Services) => Answered,
) {
  return on(ReqInstMatchDataSchema, type, (player, request, services) => {
    const contest = services.matches.find(request.matchId, player);
    // A handler may rely on having a contest; what it returns is the answer as it stands.
    return contest ? handle(player, contest, request, services) : noSuchMatch;
  });
}

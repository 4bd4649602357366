import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { EInstMatchReqType } from "../../wire/matches";
import type { InstMatchTableInfo, RspInstMatchTableList } from "../../wire/messages";

const { eWatchTable, eLeaveWatchTable } = EInstMatchReqType;

/** Whom a request about a watched table concerns. */
const idsOf = ({ matchId, instMatchId }: RspInstMatchTableList, { tableId }: InstMatchTableInfo) => ({
  matchId,
  instMatchId,
  Param1: `${tableId}`,
});

/** The watch table opens by itself; a refusal says why not. Says whether it has. */
export async function watch(list: RspInstMatchTableList, table: InstMatchTableInfo) {
  kl.DATACENTER.GAME_DATA.matchVisit.begin(list.matchId);
  const { answer } = await ask({
    send: () => kl.NET.GUANDAN_MATCH_PROXY.instMatchDataReq(eWatchTable, idsOf(list, table)),
    answer: EventDefs.Guandan.watch_game_start,
  });
  return !!answer;
}

export function leaveWatched(list: RspInstMatchTableList, table: InstMatchTableInfo) {
  kl.DATACENTER.GAME_DATA.matchVisit.end();
  kl.NET.GUANDAN_MATCH_PROXY.instMatchDataReq(eLeaveWatchTable, idsOf(list, table));
}

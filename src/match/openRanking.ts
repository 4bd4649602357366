import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";

interface Match {
  matchId: number;
  instMatchId: number;
  matchType?: number;
}

/** How all players stand in a match that runs, or stood at its end. */
export function openRanking({ matchId, instMatchId, matchType }: Match) {
  if (matchId <= 0) return;
  const known = kl.DATACENTER.GAME_DATA.getZVMatchInfo(matchId);
  kl.POPLAYER_MGR?.open(PrefabConf.Hall.im_usertop, {
    matchType: matchType ?? known?.matchType,
    instMatchId,
    matchId,
  });
}

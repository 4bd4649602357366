import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";

/** Which match, and which time that it is played. */
export interface MatchNames {
  matchId: number;
  instMatchId: number;
  matchType?: number;
}

/** How all players stand in a match that runs, or stood at its end. */
export function openRanking({ matchId, instMatchId, matchType }: MatchNames) {
  if (matchId <= 0) return;
  const known = kl.DATACENTER.GAME_DATA.getZVMatchInfo(matchId);
  kl.POPLAYER_MGR?.open(PrefabConf.Hall.im_usertop, {
    matchType: matchType ?? known?.matchType,
    instMatchId,
    matchId,
  });
}

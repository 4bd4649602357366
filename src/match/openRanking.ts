import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import type { RspGDMatchNotice } from "../wire/messages";

/** How all players of a running match stand. */
export function openRanking({ matchId, instMatchId }: RspGDMatchNotice) {
  if (matchId <= 0) return;
  const matchType = kl.DATACENTER.GAME_DATA.getZVMatchInfo(matchId)?.matchType;
  kl.POPLAYER_MGR?.open(PrefabConf.Hall.im_usertop, { matchType, instMatchId, matchId });
}

import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { EMatchSignType } from "../../wire/matches";
import type { GDZVMatchInfo } from "../../wire/messages";
import { askForPassword } from "../askForPassword";
import { openRanking } from "../openRanking";
import { isBuilt, rests } from "./cellState";

/** Leads the player into a match, by the way that is open to him. */
export async function enterMatch(match: GDZVMatchInfo): Promise<void> {
  const { matchId, instMatchId, beginTime } = match;
  if (rests(match)) return void kl.NET.GUANDAN_MATCH_PROXY.returnInRoundOver(matchId, instMatchId);
  if (!isBuilt(match)) return signUp(match);
  if (beginTime <= kl.DATACENTER.COMMON_DATA.nowTime) return openRanking(match);
  if (isKnownTo(match)) return signUp(match);
  const teamNo = await findTeam(match);
  if (teamNo) signUp(match, teamNo);
  else if (teamNo === 0) askForPassword(match);
}

function signUp(matchInfo: GDZVMatchInfo, teamNo?: number): void {
  kl.POPLAYER_MGR?.showMatchSignupDialog({ matchInfo, teamNo });
}

/** Whether the player needs no password. */
const isKnownTo = ({ creator, mySign }: GDZVMatchInfo) =>
  mySign === 1 || kl.DATACENTER.USER_DATA.isMyUserId(creator);

/** The player's team, if he is in one already; nothing when the server doesn't tell. */
async function findTeam({ matchId, signType }: GDZVMatchInfo): Promise<number | undefined> {
  if (signType !== EMatchSignType.eTeam) return 0;
  const known = kl.DATACENTER.GAME_DATA.getInstMatchDetail(matchId);
  if (known) return known.teamNo;
  const { answer } = await ask({
    send: () => kl.NET.GUANDAN_MATCH_PROXY.infoDetail(matchId),
    answer: EventDefs.Match.match_detail,
    fits: ({ matchInfo }) => matchInfo?.matchId === matchId,
  });
  return answer?.[0].teamNo;
}

import type { DataCenter } from "../core/kl";
import { EMatchNoticeType, EZVTeamInfoAction } from "../wire/matches";
import type { RspGDMatchNotice, RspGDZVTeamInfo, RspInstMatchSignCount } from "../wire/messages";

const { eIM_NewSignUp, eIM_QuitSignUp, eIM_QuitSignUp_Team } = EMatchNoticeType;

/** Somebody has signed up, or has taken it back: whether he is in now. */
const signs: Partial<Record<number, number>> = {
  [eIM_NewSignUp]: 1,
  [eIM_QuitSignUp]: 0,
  [eIM_QuitSignUp_Team]: 0,
};

/** The server has taken the player's own sign-up back, and tells only him. */
export const takenBack: readonly number[] = [
  EMatchNoticeType.eIM_QuitSignUp_NotEnough,
  EMatchNoticeType.eIM_QuitSignUp_NoMatch,
];

export function keepNotice({ GAME_DATA, USER_DATA }: DataCenter, notice: RspGDMatchNotice) {
  const match = GAME_DATA.getZVMatchInfo(notice.matchId);
  if (!match) return;
  if (takenBack.includes(notice.type)) match.mySign = 0;
  const sign = signs[notice.type];
  if (sign === undefined) return;
  match.signTeamCount = Number(notice.content);
  if (USER_DATA.isMyUserId(notice.actUserId)) match.mySign = sign;
}

/** Who leaves his team is no longer signed up. Who has found a partner comes back to him without a password. */
export function keepTeam({ GAME_DATA }: DataCenter, { matchId, action, teamInfo }: RspGDZVTeamInfo) {
  const match = GAME_DATA.getZVMatchInfo(matchId);
  if (match && action === EZVTeamInfoAction.eLeaveTeam) match.mySign = 0;
  const detail = GAME_DATA.getInstMatchDetail(matchId);
  if (detail) detail.teamNo = teamInfo?.player1?.userId && teamInfo.player2?.userId ? teamInfo.teamNo : 0;
}

export function keepCounts({ GAME_DATA }: DataCenter, { matchSignCount }: RspInstMatchSignCount) {
  for (const { matchId, signCount } of matchSignCount) {
    const match = GAME_DATA.getZVMatchInfo(matchId);
    if (match) match.signTeamCount = signCount;
  }
}

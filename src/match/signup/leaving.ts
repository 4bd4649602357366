import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { CommonDialogBtnText } from "../../core/popups/CommonDialogTexts";
import { getRemainingTimeInSeconds } from "../../core/utils/serverTime";
import { EMatchBeginType, EMatchNoticeType, EMatchSignType } from "../../wire/matches";
import type { GDZVMatchInfo } from "../../wire/messages";
import type { IMSignupBase } from "./IMSignupBase";

const { Guandan, Match } = EventDefs;

declare module "../../core/EventDefs" {
  interface EventArgs {
    "Match.close_signup_ui": [match: GDZVMatchInfo | undefined];
  }
}

/** So long before the start the player had better stay. */
const SOON_SECONDS = 300;

/** The way back. Who waits for a match to fill up leaves that, too; any other sign-up stays. */
export function close(screen: IMSignupBase) {
  const { matchInfo } = screen;
  if (!matchInfo?.mySign) return leave(screen);
  if (matchInfo.beginType === EMatchBeginType.eSpecifyNum) return quitSignUp(screen, () => leave(screen));
  if (getRemainingTimeInSeconds(matchInfo.beginTime) > SOON_SECONDS) return leave(screen);
  return kl.POPLAYER_MGR?.showCommonDialog1({
    contentText: "比赛即将开始，请不要离开游戏！",
    leftBtnText: CommonDialogBtnText.leave,
    leftCallback: () => leave(screen),
    rightBtnText: CommonDialogBtnText.stay,
  });
}

/** Takes the sign-up back if the player means it. */
export function quitSignUp(screen: IMSignupBase, then?: () => void) {
  kl.POPLAYER_MGR?.showCommonDialog1({
    contentText: "比赛即将开始，是否残忍退赛？",
    leftBtnText: CommonDialogBtnText.quitMatch,
    leftCallback: async () => {
      // The server may have taken the sign-up back while the player thought about it.
      if (!screen.matchInfo?.mySign || (await sendQuit(screen))) then?.();
    },
    rightBtnText: CommonDialogBtnText.notQuitMatch,
  });
}

/** Says whether the player is out. */
async function sendQuit({ matchInfo, matchId, teamNo }: IMSignupBase): Promise<boolean> {
  const { GUANDAN_MATCH_PROXY } = kl.NET;
  if (matchInfo?.signType === EMatchSignType.eTeam) {
    const send = () => GUANDAN_MATCH_PROXY.leaveTeam(matchId, teamNo);
    return !!(await ask({ send, refused: "" })).answer;
  }
  const { answer } = await ask({
    send: () => GUANDAN_MATCH_PROXY.quitSignUp(matchId),
    answer: Match.notice,
    fits: (notice) =>
      notice.matchId === matchId &&
      notice.type === EMatchNoticeType.eIM_QuitSignUp &&
      kl.DATACENTER.USER_DATA.isMyUserId(notice.actUserId),
    refused: "",
  });
  return !!answer;
}

export function leave({ node, matchInfo, matchId, teamNo }: IMSignupBase) {
  if (!node.isValid) return;
  node.destroy();
  EventMgr.emit(Match.close_signup_ui, matchInfo);
  if (teamNo > 0) kl.NET.GUANDAN_MATCH_PROXY.leaveTeamUI(matchId, teamNo);
  if (kl.DATACENTER.COMMON_DATA.isGameScene()) EventMgr.emit(Guandan.exit_go_hall_scene);
}

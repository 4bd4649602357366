import { kl } from "../../core/kl";
import { CommonDialogBtnText } from "../../core/popups/CommonDialogTexts";
import { EPopNodeName } from "../../core/TypeDefs";
import { type Component, escapeRichText } from "../../engine";
import { headOf } from "../../wire/envelope";
import { EInstMatchReqType, EMatchBeginType, EMatchNoticeType, EMatchSignType } from "../../wire/matches";
import {
  type GeneralMsg,
  ReqInstMatchDataSchema,
  type RspGDMatchCountDown,
  type RspGDMatchNotice,
} from "../../wire/messages";
import { EResult } from "../../wire/results";
import { noteSeen, type OfMatch } from "./matchRoad";
import { roughTime } from "./roughTime";

const Notice = EMatchNoticeType;

/** The screens that lead a player into his match, or through it. */
const MATCH_SCREENS = [
  ...["IMSignup", "IMSingleSignup", "IMTeamSignup", "IMSignupVideoAd"],
  ...["IMRoundOver", "IMRoundStatics", "IMGameOver", "IMStart"],
];

const CALL = "IMCountDown";

/** News that pass by. */
const PASSING: readonly number[] = [
  Notice.eZVMatchCancel,
  Notice.eZVEmptyRound,
  Notice.eZVMatchQuit,
  Notice.eZVMatchAbandon,
  Notice.eZVOffline,
  Notice.eIM_Dismiss_SelfMatch,
];

/** What takes a player out of a match, or his sign-up back. */
const LOSSES: Partial<Record<number, string>> = {
  [Notice.eIM_QuitSignUp_Team]: "你的队友未能参加比赛，系统已自动为你取消队伍报名！",
  [Notice.eIM_Eliminate_Team_Leave]: "你的队友离开比赛，导致队伍被淘汰！",
  [Notice.eIM_NotEnoughGold_Team]: "你的队友金币不足，导致队伍被淘汰！",
  [Notice.eIM_QuitSignUp_NotEnough]: "开赛人数不足，系统已自动为你取消报名！",
  [Notice.eIM_QuitSignUp_NoMatch]: "开赛未能速配，系统已自动为你取消报名！",
};

/** The server has taken a sign-up back. */
export const TAKEN_BACK: readonly number[] = [
  Notice.eIM_QuitSignUp_Team,
  Notice.eIM_QuitSignUp_NotEnough,
  Notice.eIM_QuitSignUp_NoMatch,
];

type MatchScreen = Component & { matchId: number };

const findMatchScreen = (name: string) =>
  kl.POPLAYER_MGR?.findPopComponentByName(name) as MatchScreen | undefined;

export const findMatchScreens = () => MATCH_SCREENS.flatMap((name) => findMatchScreen(name) ?? []);

/** Whether the player waits between two of its rounds. Once he has watched others, the table no longer knows. */
export const isWaitedFor = ({ matchId }: OfMatch) => findMatchScreen("IMRoundOver")?.matchId === matchId;

/** The player has nothing to wait for there any more. */
export function closeMatchScreens(matchId: number) {
  for (const screen of findMatchScreens()) if (screen.matchId === matchId) screen.node.destroy();
}

/** Nobody plays in two matches, and one that begins when it is full might begin meanwhile. */
export function quitOthers(next: number): void {
  const { GUANDAN_MATCH_PROXY } = kl.NET;
  for (const { matchId, instMatchId, mySign, beginType } of kl.DATACENTER.GAME_DATA.matchInfoList) {
    if (matchId === next) continue;
    if (instMatchId > 0) {
      GUANDAN_MATCH_PROXY.quitMatch(matchId, instMatchId);
      closeMatchScreens(matchId);
    } else if (mySign === 1 && beginType === EMatchBeginType.eSpecifyNum) {
      GUANDAN_MATCH_PROXY.quitSignUp(matchId);
    }
  }
}

export const isMatchInFront = () => !!kl.POPLAYER_MGR?.findPopNodeCountByNames([...MATCH_SCREENS, CALL]);

export const closeCall = () => kl.POPLAYER_MGR?.removePopNodeByName(CALL);

/** Who plays elsewhere reads in passing that his match doesn't take place. Says whether that was the news. */
export function tellTakenBack({ type, matchId }: RspGDMatchNotice): boolean {
  if (!TAKEN_BACK.includes(type)) return false;
  endCallTo(matchId);
  kl.POPLAYER_MGR?.showToast(LOSSES[type]!);
  return true;
}

/** It isn't played, or not by him. */
function endCallTo(matchId: number) {
  if (kl.DATACENTER.GAME_DATA.calledMatchId === matchId) closeCall();
}

/** A match that the player has signed up for is about to begin, unless he looks at it already. */
export function callToMatch(
  { matchId, seconds }: RspGDMatchCountDown,
  { note = "", getReady, stay }: { note?: string; getReady: () => void; stay?: () => void },
): void {
  if (findMatchScreens().some((screen) => screen.matchId === matchId)) return;
  const { GAME_DATA } = kl.DATACENTER;
  GAME_DATA.calledMatchId = matchId;
  const match = GAME_DATA.getZVMatchInfo(matchId);
  const who = match?.signType === EMatchSignType.eTeam ? "则你的队伍视为弃赛" : "视为弃赛";
  const name = escapeRichText(match?.matchName ?? "");
  kl.POPLAYER_MGR?.showCommonDialog1({
    contentText: `你报名的“${name}”，${roughTime(seconds).join("")}后即将开赛，请做好准备。\n如比赛开始前未进入比赛，${who}。${note}${costOf(matchId)}`,
    leftBtnText: CommonDialogBtnText.wait,
    leftCallback: stay,
    closeCallback: stay,
    rightBtnText: CommonDialogBtnText.goReady,
    rightCallback: getReady,
    name: CALL,
  });
}

/** What the player gives up who gets ready for another match. */
function costOf(next: number): string {
  const { playing, matchName, signType } = kl.DATACENTER.GAME_DATA.findRunningMatch(next) ?? {};
  if (!playing) return "";
  const who = signType === EMatchSignType.eTeam ? "你和队友将" : "将";
  return `\n前往准备，${who}退出还未打完的“${escapeRichText(matchName!)}”！`;
}

/** Says whether the notice only had to be read. */
export function tellInPassing(notice: RspGDMatchNotice): boolean {
  const { type, content, matchId } = notice;
  if (!PASSING.includes(type)) return false;
  noteSeen(notice);
  endCallTo(matchId);
  if (content) kl.POPLAYER_MGR?.showToast(content);
  return true;
}

/** The same for what takes the player out, which he has to confirm. */
export function tellOfMatch(notice: RspGDMatchNotice, goOn: () => void): boolean {
  if (tellInPassing(notice)) return true;
  const contentText = LOSSES[notice.type];
  if (!contentText) return false;
  noteSeen(notice);
  endCallTo(notice.matchId);
  const rightBtnText = CommonDialogBtnText.ok;
  const name = EPopNodeName.WayOnDialog;
  kl.POPLAYER_MGR?.showCommonDialog1({
    ...{ contentText, rightBtnText, name },
    rightCallback: goOn,
    closeCallback: goOn,
  });
  return true;
}

/** The way back into a match was closed. */
export function onReturnRefused({ requestMsgType, reasonType, result, reason }: GeneralMsg): void {
  const isReturn = reasonType === EInstMatchReqType.eReturnInRoundOver;
  if (requestMsgType !== headOf(ReqInstMatchDataSchema) || !isReturn || result === EResult.eDone) return;
  kl.POPLAYER_MGR?.showToast(reason);
}

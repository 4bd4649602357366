/*
 * Turns the server's words about matches into screens: a countdown may call the player to a match,
 * a notice may begin one, end one or show his standing. Each notice goes to tellOfMatch first, and
 * the screens here open only if that hasn't told the player already. Whether a match begins at a
 * set time is read from GAME_DATA, and decides both whether other matches are quit at its start
 * and whether getReady may open the sign-up.
 */
import {
  callToMatch,
  closeMatchScreens,
  quitOthers,
  TAKEN_BACK,
  tellOfMatch,
} from "../common/game/matchCalls";
import { openMatchEnd, WAITS } from "../common/game/matchRoad";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { preloadTable } from "../core/preloadTable";
import { EMatchBeginType, EMatchCountDown, EMatchNoticeType } from "../wire/matches";
import type { RspGDMatchCountDown, RspGDMatchNotice } from "../wire/messages";

const { im_game_over, im_round_over, im_start } = PrefabConf.Hall;
const { eIM_CurrentRank, eIM_Eliminate, eIM_Over, eIM_Start } = EMatchNoticeType;

/** The screens that say so by themselves, and the call to the next match, whose cards leave no time to read it. */
const ENDS: Partial<Record<number, readonly string[]>> = {
  [eIM_Eliminate]: [...WAITS, "IMStart", "IMEliminate"],
  [eIM_Over]: [...WAITS, "IMStart", "IMOver"],
};

export function onMatchCountDown(countDown: RspGDMatchCountDown): void {
  const match = kl.DATACENTER.GAME_DATA.getZVMatchInfo(countDown.matchId);
  if (match && countDown.type === EMatchCountDown.eStart) {
    callToMatch(countDown, { getReady: () => getReady(countDown) });
  }
}

export function onMatchNotice(notice: RspGDMatchNotice): void {
  const { type, matchId } = notice;
  const isTold = tellOfMatch(notice, () => closeMatchScreens(matchId));
  // A notice that has been told opens no further screen; for the types in TAKEN_BACK the details
  // of the match are asked for anew.
  if (isTold && TAKEN_BACK.includes(type)) kl.NET.GUANDAN_MATCH_PROXY.infoDetail(matchId);
  if (isTold) return;
  if (type === eIM_Start) beginMatch(notice);
  const screens = ENDS[type];
  // Types without an entry in ENDS end nothing here. If one of the listed screens is open, the end
  // isn't opened as well.
  if (screens && !kl.POPLAYER_MGR?.findPopNodeCountByNames(screens)) openMatchEnd(notice);
  if (type === eIM_CurrentRank) showStanding(notice);
}

function beginMatch(notice: RspGDMatchNotice): void {
  if (beginsAtTime(notice.matchId)) quitOthers(notice.matchId);
  preloadTable();
  kl.POPLAYER_MGR?.open(im_start, notice);
}

/** As long as the player has no score of the round, he waits for its next deal. */
function showStanding(notice: RspGDMatchNotice): void {
  const { GAME_DATA } = kl.DATACENTER;
  const { matchId, instMatchId, curRound } = notice;
  if (instMatchId === 0 || GAME_DATA.hasLeft(instMatchId, curRound)) return;
  if (kl.POPLAYER_MGR?.findPopNodeCountByNames(WAITS)) return;
  const roundOver = GAME_DATA.findRoundOver(matchId, curRound);
  kl.POPLAYER_MGR?.open(roundOver ? im_round_over : im_game_over, { currRank: notice, roundOver });
}

/** Back to a match that runs, or to its sign-up to wait there. */
function getReady({ matchId, instMatchId, round }: RspGDMatchCountDown): void {
  quitOthers(matchId);
  const matchInfo = kl.DATACENTER.GAME_DATA.getZVMatchInfo(matchId);
  // Round 2 of instance 7 leads back into the running match. Round 0 leads to the sign-up, and to
  // nothing if the match has no set time.
  if (round > 0 && instMatchId > 0) kl.NET.GUANDAN_MATCH_PROXY.returnInRoundOver(matchId, instMatchId);
  else if (beginsAtTime(matchId)) kl.POPLAYER_MGR?.showMatchSignupDialog({ matchInfo });
}

/**
 * False for a match that GAME_DATA doesn't know.
 */
const beginsAtTime = (matchId: number) =>
  kl.DATACENTER.GAME_DATA.getZVMatchInfo(matchId)?.beginType === EMatchBeginType.eSpecifyTime;

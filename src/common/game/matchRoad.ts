import { SEATS_AT_A_TABLE } from "../../cards/GameEnums";
import { countDown } from "../../core/countDown";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import type { Component } from "../../engine";
import { EMatchNoticeType } from "../../wire/matches";
import type { RspGDMatchNotice, RspGDZVRoundOver } from "../../wire/messages";

const { im_eliminate, im_over, im_round_over, im_round_statics } = PrefabConf.Hall;

/** What the screens between two deals take: how the player stands, and what the round has brought him. */
export interface RoundNews {
  currRank: RspGDMatchNotice;
  roundOver?: RspGDZVRoundOver;
}

/** How a match can end for the player, by the type of the notice, and the screen that says so. */
const ENDS: Partial<Record<number, typeof im_eliminate | typeof im_over>> = {
  [EMatchNoticeType.eIM_Eliminate]: im_eliminate,
  [EMatchNoticeType.eIM_Over]: im_over,
};

/** Where players wait for the next round or deal. They hear by themselves how the match goes on. */
export const WAITS = ["IMRoundOver", "IMGameOver"];

const BYE_SECONDS = 10;

/** Until the next deal, where the server hasn't said. */
const PAUSE_SECONDS = 10;
/** The deal comes by so much earlier than the server says. */
const EARLIER_SECONDS = 3;

interface OfRound {
  matchId: number;
  curRound: number;
}

/** What a running match is known by. */
export interface OfMatch {
  matchId: number;
  instMatchId: number;
}

/** A player hears of all the matches that he has signed up for. */
export const isSameMatch = (one: OfMatch, other: OfMatch) =>
  one.matchId === other.matchId && one.instMatchId === other.instMatchId;

/** Whether it is the one that is played at this table. */
export function isOwnMatch(match: OfMatch): boolean {
  const { matchId, instMatchID: instMatchId } = kl.DATACENTER.GAME_DATA;
  return isSameMatch(match, { matchId, instMatchId });
}

/** What a player has to know the server tells him again in the hall until he has seen it. */
export function noteSeen({ newsNo }: RspGDMatchNotice) {
  if (!newsNo) return;
  kl.DATACENTER.GAME_DATA.seenNews.add(newsNo);
  kl.NET.GUANDAN_MATCH_PROXY.matchNews(newsNo);
}

/**
 * The screen that opens when the notice ends the match for the player, unless he has seen it. Several matches may have
 * ended while he was elsewhere: of the next he hears when he has closed the first.
 */
export function openMatchEnd(notice: RspGDMatchNotice) {
  const end = ENDS[notice.type];
  if (!end || kl.DATACENTER.GAME_DATA.seenNews.has(notice.newsNo)) return undefined;
  return kl.POPLAYER_MGR?.openOnce(end, notice);
}

/** The screen that opens when the server has told what a round has brought the table or the player. */
export function openRound({ matchId, curRound }: OfRound, currRank: RspGDMatchNotice | undefined) {
  const { GAME_DATA } = kl.DATACENTER;
  const roundStatics = GAME_DATA.findRoundStatics(matchId, curRound);
  const roundOver = GAME_DATA.findRoundOver(matchId, curRound);
  const rows = roundStatics?.roundStatics.length;
  if (rows === SEATS_AT_A_TABLE) {
    return kl.POPLAYER_MGR?.open(im_round_statics, { currRank, roundStatics, roundOver });
  }
  if (rows !== undefined) {
    kl.POPLAYER_MGR?.showToast(`你第${curRound}轮轮空，请等待其他用户打完`, BYE_SECONDS);
  }
  return roundOver && currRank && kl.POPLAYER_MGR?.open(im_round_over, { currRank, roundOver });
}

/** A screen stays, deaf, until the next one stands. Says whether there is one. */
export function giveWay(screen: Component, next: Promise<unknown> | undefined): boolean {
  if (!next) return false;
  screen.enabled = false;
  next.then(() => {
    if (screen.isValid) screen.node.destroy();
  });
  return true;
}

/** Tells the seconds until the next deal of a round. */
export function countToNextDeal(
  owner: Component,
  { matchId, curRound }: OfRound,
  tell: (left: number) => void,
) {
  const { COMMON_DATA, GAME_DATA } = kl.DATACENTER;
  const told = GAME_DATA.findMatchCountDown(matchId, curRound);
  const seconds = told ? told.seconds - EARLIER_SECONDS : PAUSE_SECONDS;
  countDown(owner, COMMON_DATA.nowTime + 1000 * seconds, tell);
}

/*
 * Sorts what the server tells of matches while the player is at the table. News of the match he
 * plays or waits for is told at once, counted as a bye, or stored for followMatch, which runs when
 * the scene awaits it. News of another match may open a screen, and a countdown may call him
 * there. If he goes, its details are asked for first, then he quits what he is in, and then the
 * table is cleared.
 */
import { GameMgr } from "../../common/game/GameMgr";
import {
  callToMatch,
  closeCall,
  findMatchScreens,
  isWaitedFor,
  quitOthers,
  tellInPassing,
  tellOfMatch,
  tellTakenBack,
} from "../../common/game/matchCalls";
import { isOwnMatch, openMatchEnd } from "../../common/game/matchRoad";
import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { EMatchBeginType, EMatchCountDown, EMatchNoticeType } from "../../wire/matches";
import type { RspGDMatchCountDown, RspGDMatchNotice } from "../../wire/messages";
import type { GameScene } from "./GameScene";
import { clearGame, endTurns, onExitGoHallScene } from "./GameScene.clear";
import { followMatch } from "./GameScene.matchOver";
import { findInviteUI, quitRoom } from "./GameScene.rooms";

const { im_round_over, im_start } = PrefabConf.Hall;
const { eIM_CurrentRank, eIM_Eliminate, eIM_EmptyPlay, eIM_NotEnoughGold, eIM_Start } = EMatchNoticeType;

const BYE_SECONDS = 5;

/**
 * A call needs a match id above 0 that differs from the one at the table. Other countdowns are
 * dropped.
 */
export function onMatchCountDown(scene: GameScene, countDown: RspGDMatchCountDown): void {
  const { GAME_DATA } = kl.DATACENTER;
  const { type, matchId } = countDown;
  if (type === EMatchCountDown.eStart && matchId > 0 && matchId !== GAME_DATA.matchId) {
    callToMatch(countDown, {
      note: GAME_DATA.buddyRoomInfo ? "参加比赛后，好友房将解散！" : "",
      getReady: () => getReady(scene, countDown),
      stay: () => leaveEndedRoom(scene),
    });
  }
}

export function onMatchNotice(scene: GameScene, notice: RspGDMatchNotice): void {
  if (isOwnMatch(notice) || isWaitedFor(notice)) onOwnMatch(scene, notice);
  else onOtherMatch(notice);
}

function onOwnMatch(scene: GameScene, notice: RspGDMatchNotice): void {
  const { GAME_DATA } = kl.DATACENTER;
  const zoneInfo = GAME_DATA.startData?.gameZoneInfo;
  if (tellInPassing(notice)) return;
  if (tellOfMatch(notice, () => GameMgr.instance.quitMatchAndToHallScene(notice))) endTurns(scene);
  else if (notice.type === eIM_NotEnoughGold) {
    kl.POPLAYER_MGR?.showGoldNotEnough({ zoneInfo });
  } else if (notice.type === eIM_EmptyPlay) sitOut(notice);
  else {
    // Stored before followMatch runs, which looks notices up in GAME_DATA and is not handed this
    // one.
    GAME_DATA.saveMatchNotice(notice);
    if (scene.awaitsMatch) followMatch(scene);
    else if (notice.type === eIM_Eliminate) dropOut(notice);
  }
}

/** The own table has no opponents in a deal. */
function sitOut({ curRound, param1: deal }: RspGDMatchNotice): void {
  kl.POPLAYER_MGR?.showToast(`你第${curRound}轮${deal}局轮空，请等待其他用户打完`, BYE_SECONDS);
  const progress = kl.DATACENTER.GAME_DATA.startData?.matchPlayInfo;
  // playNum is the deal's number less one. A bye in the same round takes it from 1 to 2, and one
  // in deal 2 of a later round sets it to 1. News of an earlier round changes nothing.
  if (progress?.roundNum === curRound) progress.playNum++;
  else if (progress && progress.roundNum < curRound) {
    Object.assign(progress, { roundNum: curRound, playNum: deal - 1 });
  }
}

/** After the last deal of a round the player sees first what it has brought. */
function dropOut(notice: RspGDMatchNotice): void {
  closeCall();
  const isShown = kl.POPLAYER_MGR?.findPopNodeCountByNames(["IMRoundOver", "IMEliminate"]);
  // When the deal ends the round, the notice stays stored until followMatch finds it.
  if (!isShown && !kl.DATACENTER.GAME_DATA.startData?.endsRound) openMatchEnd(notice);
}

function onOtherMatch(notice: RspGDMatchNotice): void {
  const { GAME_DATA } = kl.DATACENTER;
  const { type, matchId, instMatchId, curRound } = notice;
  if (tellInPassing(notice) || tellTakenBack(notice)) return;
  if (type === eIM_Start) {
    if (GAME_DATA.getZVMatchInfo(matchId)?.beginType === EMatchBeginType.eSpecifyTime) quitOthers(matchId);
    quitRoom();
    kl.POPLAYER_MGR?.open(im_start, notice);
  }
  // Only rankings go on from here, and only for an instance the player has not left. The screen
  // also needs the stored end of that round, so without one nothing opens.
  if (type !== eIM_CurrentRank || instMatchId === 0 || GAME_DATA.hasLeft(instMatchId, curRound)) return;
  const roundOver = GAME_DATA.findRoundOver(matchId, curRound);
  const isShown = kl.POPLAYER_MGR?.findPopNodeCountByNames(["IMRoundOver", "IMRoundStatics"]);
  if (roundOver && !isShown) kl.POPLAYER_MGR?.open(im_round_over, { currRank: notice, roundOver });
}

/** What the player is in ends before the table forgets it, and only for a match that there still is. */
async function getReady(scene: GameScene, { matchId, instMatchId, round }: RspGDMatchCountDown) {
  const { answer } = await ask({
    send: () => kl.NET.GUANDAN_MATCH_PROXY.infoDetail(matchId, instMatchId),
    answer: EventDefs.Match.match_detail,
    fits: (detail) => detail.matchInfo?.matchId === matchId,
  });
  // Nothing has been given up so far, so without details of this very match the player stays where
  // he is.
  if (!answer) return;
  const matchInfo = kl.DATACENTER.GAME_DATA.getZVMatchInfo(matchId);
  // Collected before the signup dialog is awaited. Some may be closed by the time they are
  // destroyed, hence the check of isValid there.
  const others = findMatchScreens();
  const runs = round > 0 && instMatchId > 0;
  if (!runs && matchInfo?.beginType === EMatchBeginType.eSpecifyTime) {
    await kl.POPLAYER_MGR?.showMatchSignupDialog({ matchInfo });
  }
  quitOthers(matchId);
  quitRoom();
  for (const { isValid, node } of others) if (isValid) node.destroy();
  // The scene may have been left during the waits above, and then its table is not touched.
  if (!scene.hasLeft) clearGame(scene, true);
  if (runs) kl.NET.GUANDAN_MATCH_PROXY.returnInRoundOver(matchId, instMatchId);
}

/** The call has covered that the player's room is over. */
function leaveEndedRoom(scene: GameScene): void {
  // Goes to the hall only if the invite overlay still stands with no room behind it.
  const overlay = findInviteUI();
  if (!overlay || kl.DATACENTER.GAME_DATA.buddyRoomInfo) return;
  overlay.node.destroy();
  onExitGoHallScene(scene);
}

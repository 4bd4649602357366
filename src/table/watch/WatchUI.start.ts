import { EGameState } from "../../cards/GameEnums";
import type { GameStartData } from "../../cards/GameStartData";
import { kl } from "../../core/kl";
import type { WatchUI } from "./WatchUI";

const RED_JOKER = 0x52;
const KANG_GONG_SECONDS = 3;

/** A deal begins, live or recorded, or one is looked at from its middle. */
export function onGameStart(table: WatchUI, start: GameStartData) {
  const { GAME_DATA } = kl.DATACENTER;
  if (!start.isReplay) GAME_DATA.replayData = undefined;
  table.startData = start;
  for (const path of ["lb_wait_tips", "duplicate_gameover_tip"]) table.show(`bars/${path}`, false);
  start.seatPartners();
  seatPlayers(table, start);
  if (start.status === EGameState.eDouble) for (const seat of table.playerList) seat.showDoubleStatus();
  else readyGame(table, start);
}

/** The watched player stays at the lower edge from deal to deal, wherever he sits. */
function seatPlayers(table: WatchUI, start: GameStartData) {
  const watched = start.getUserDataByUserId(table.watchUserId) ?? start.myUserData;
  start.initUserDatas(watched.seatId);
  const { lastPlayData: last } = start;
  const user = last && start.getUserDataByUserId(last.userId);
  if (user) user.lastPlayData = last;
  drawDeal(table, start);
}

/** Draws the table as the record of the deal says. */
export function drawDeal(table: WatchUI, start: GameStartData) {
  table.watchUserId = start.myUserData.userId;
  table.showLevels(start.myUserData.playLevel, start.rightUserData.playLevel);
  for (const seat of table.playerList) {
    seat.onGameStart(start, table.reviewMode);
    const { lastPlayData, userId, vipGrade } = seat.userData!;
    table.showName(seat.playerPos, seat.nickname, vipGrade);
    if (lastPlayData && userId !== start.nextPlayUserId) seat.showPlayCardResult(lastPlayData, false);
  }
}

/** Whoever has to do something is asked for it. */
export function readyGame(table: WatchUI, start: GameStartData) {
  const isTribute = start.status === EGameState.eTribute || start.status === EGameState.eHuangong;
  const seconds = secondsFor(start);
  if (isTribute) {
    for (const { playerPos, tributeStatus } of start.userDatas) {
      if (tributeStatus > 0) table.getPlayerByPos(playerPos)?.askForCard(tributeStatus, seconds.tribute);
    }
  }
  if (start.status !== EGameState.ePlayCard) return;
  table.getPlayerByUserId(start.nextPlayUserId)?.readyPlayCard(seconds.play);
  showKangGong(table, start);
}

/** A recorded deal has its own pace. */
export const secondsFor = ({ isReplay, playTimeout, tributeTimeout }: GameStartData) =>
  isReplay ? { play: 0, tribute: 0 } : { play: playTimeout, tribute: tributeTimeout };

/** The losers hold red jokers up and pay no tribute. */
function showKangGong(table: WatchUI, { isKangGong, isResume, kgUserId1, kgUserId2 }: GameStartData) {
  if (!isKangGong || isResume) return;
  table.show("body/flagKangGong");
  table.scheduleOnce(() => table.show("body/flagKangGong", false), KANG_GONG_SECONDS);
  for (const id of [kgUserId1, kgUserId2]) {
    table.getPlayerByUserId(id)?.showKangGong(RED_JOKER, kgUserId2 > 0 ? 1 : 2);
  }
}

/*
 * Sets the table up for a deal from its GameStartData. onGameStart stores the record in
 * table.startData, seats the players, writes the texts and then either shows the doubling or lets
 * readyGame ask whoever has to act. seatPlayers has to come before readyGame, because the seats
 * are looked up there by user and position. Rules and room number come from the shared
 * buddyRoomInfo, which a replay doesn't use.
 */
import type { GameStartData } from "../../cards/GameStartData";
import { askForRoom } from "../../common/game/askForRoom";
import { formatOverNum, getPlayNum, playName } from "../../common/game/roomRuleTexts";
import { fetchClothes } from "../../common/players/fetchClothes";
import { kl } from "../../core/kl";
import { CommonDialogBtnText } from "../../core/popups/CommonDialogTexts";
import { ERoomType } from "../../core/TypeDefs";
import { changeLevelToString } from "../../core/utils/numbers";
import { clock } from "../../engine";
import { RED_JOKER } from "../../rules";
import type { GDBuddyRoomRule } from "../../wire/messages";
import { EGameState } from "../../wire/table";
import type { WatchUI } from "./WatchUI";
import { fadeBeaten } from "./WatchUI.play";

const GREETING_MS = 3000;

/** A deal begins, live or recorded, or one is looked at from its middle. */
export function onGameStart(table: WatchUI, start: GameStartData) {
  const { GAME_DATA } = kl.DATACENTER;
  kl.AUDIO_MGR.resumeMusic();
  // A live deal drops the recorded one that was kept; a replay leaves it alone.
  if (!start.isReplay) GAME_DATA.replayData = undefined;
  table.startData = start;
  for (const path of ["lb_wait_tips", "duplicate_gameover_tip"]) table.show(`bars/${path}`, false);
  start.seatPartners();
  fetchClothes(start);
  seatPlayers(table, start);
  tellDeal(table, start);
  // Nobody is asked for a card while the deal is still at doubling.
  if (start.status === EGameState.eDouble) for (const seat of table.playerList) seat.showDoubleStatus();
  else readyGame(table, start, start.secondsPassed);
}

/** The watched player stays at the lower edge from deal to deal, wherever he sits. */
function seatPlayers(table: WatchUI, start: GameStartData) {
  // If the player watched so far isn't in this deal, the record's own myUserData is taken.
  const watched = start.getUserDataByUserId(table.watchUserId) ?? start.myUserData;
  // Comes before drawDeal, which reads the watched player back from myUserData.
  start.initUserDatas(watched.seatId);
  const { lastPlayData: last } = start;
  const user = last && start.getUserDataByUserId(last.userId);
  // The record keeps the last play apart from the players. It is handed to the one who made it, so
  // that drawDeal can show it at his seat.
  if (user) user.lastPlayData = last;
  drawDeal(table, start);
}

/** Which deal it is, and what a friends' room plays by. */
function tellDeal(table: WatchUI, start: GameStartData) {
  const { isInviteRoom, isReplay, roomId, currPlayNum, matchPlayInfo } = start;
  const { buddyRoomInfo: room } = kl.DATACENTER.GAME_DATA;
  const rule = !isReplay && isInviteRoom ? room?.roomRule : undefined;
  // A match counts the deals already played: playNum 1 gives 2, and without matchPlayInfo it is 1.
  // Elsewhere currPlayNum is the number itself, with 0 raised to 1.
  const number = start.matchId > 0 ? (matchPlayInfo?.playNum ?? 0) + 1 : Math.max(1, currPlayNum);
  table.show("bars/watch_node", !isReplay && isInviteRoom);
  table.write("bars/lb_playnum", isReplay ? "" : `第${number}局`);
  table.show("bars/lb_play_info", !!rule);
  if (rule) table.write("bars/lb_play_info", playLine(rule, start));
  if (rule && currPlayNum === 1 && !table.hasGreeted) greet(roomId, rule);
  // Set after every deal, greeted or not, so a table that was opened in a later deal doesn't greet
  // afterwards on the strength of currPlayNum alone.
  table.hasGreeted = true;
  if (!isReplay && isInviteRoom) askForRoom({ roomNo: roomId });
}

const isClassic = ({ playType }: GDBuddyRoomRule) => playType === ERoomType.eClassicRoom;

function playLine(rule: GDBuddyRoomRule, { currPlayNum, level }: GameStartData) {
  // A classic room shows its length alone; others show how far they are, as 3/8 for the third of
  // eight deals.
  const length = isClassic(rule) ? formatOverNum(rule) : `${currPlayNum}/${getPlayNum(rule)}`;
  return `${playName(rule)} 局数：${length} 本局打：${changeLevelToString(level)}`;
}

/** In the first deal of a room its spectators hear what it is. */
async function greet(roomNo: number, rule: GDBuddyRoomRule) {
  const length = isClassic(rule) ? formatOverNum(rule) : getPlayNum(rule);
  const contentText = `房间号:${roomNo} \n局    数：${length}`;
  const dialog = await kl.POPLAYER_MGR?.showCommonDialog1({
    contentText,
    rightBtnText: CommonDialogBtnText.ok,
  });
  // Nobody awaits greet, so the deal goes on behind the dialog, which closes by itself after three
  // seconds.
  await clock.wait(GREETING_MS);
  dialog?.destroy();
}

/** Draws the table as the record of the deal says. */
export function drawDeal(table: WatchUI, start: GameStartData) {
  // Later lookups, such as those of drawRoom, count positions from these two, so they are set
  // before any seat is drawn.
  table.watchUserId = start.myUserData.userId;
  table.watchSeatId = start.myUserData.seatId;
  table.showLevels(start.myUserData.playLevel, start.rightUserData.playLevel);
  for (const seat of table.playerList) {
    // Has to run before userData is read in the next line, which takes it for granted.
    seat.onGameStart(start, table.reviewMode);
    const { lastPlayData, settleCard, userId, vipGrade } = seat.userData!;
    if (settleCard) seat.onGuandanSettleCard(settleCard);
    table.showName(seat.playerPos, seat.nickname, vipGrade);
    // Whoever is to play next doesn't get his earlier play back, since his turn has come round
    // again.
    if (lastPlayData && userId !== start.nextPlayUserId) seat.showPlayCardResult(lastPlayData, false);
  }
  // If the last player isn't found, fadeBeaten gets undefined and fades all seats.
  fadeBeaten(table, table.getPlayerByUserId(start.lastPlayUserId));
}

/** Whoever has to do something is asked for it; his clock may have run for some seconds. */
export function readyGame(table: WatchUI, start: GameStartData, passed = 0) {
  const isTribute = start.status === EGameState.eTribute || start.status === EGameState.eHuangong;
  const seconds = secondsFor(start, passed);
  if (isTribute) {
    for (const { playerPos, tributeStatus } of start.userDatas) {
      // A status of 0 means that nothing is asked of this player.
      if (tributeStatus > 0) table.getPlayerByPos(playerPos)?.askForCard(tributeStatus, seconds.tribute);
    }
  }
  // In the tribute states the work is done here; what follows needs a player whose turn it is.
  if (start.status !== EGameState.ePlayCard) return;
  table.getPlayerByUserId(start.nextPlayUserId)?.readyPlayCard(seconds.play);
  showKangGong(table, start);
}

/** A recorded deal has its own pace. */
export function secondsFor({ isReplay, playTimeout, tributeTimeout }: GameStartData, passed = 0) {
  // With a timeout of 15 and 4 seconds passed, 11 are left. With 20 passed it would be -5, which
  // is raised to 1. A replay gets 0 whatever has passed.
  const left = (seconds: number) => (isReplay ? 0 : Math.max(1, seconds - passed));
  return { play: left(playTimeout), tribute: left(tributeTimeout) };
}

/** The losers hold red jokers up and pay no tribute. */
function showKangGong(table: WatchUI, { isKangGong, isResume, kgUserId1, kgUserId2 }: GameStartData) {
  // Who comes into a running deal isn't shown this again.
  if (!isKangGong || isResume) return;
  for (const id of [kgUserId1, kgUserId2]) {
    // With two holders each shows one joker; if kgUserId2 is 0, the first shows both.
    table.getPlayerByUserId(id)?.showKangGong(RED_JOKER, kgUserId2 > 0 ? 1 : 2);
  }
}

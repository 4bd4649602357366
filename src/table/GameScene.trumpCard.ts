import { EPlayerPos } from "../cards/GameEnums";
import type { GameStartData } from "../cards/GameStartData";
import { getFacePlayerPos, getLeftPlayerPos, getRightPlayerPos } from "../core/utils/seats";
import { tween } from "../engine";
import type { GamePlayer } from "./GamePlayer";
import type { GameScene } from "./GameScene";

const OTHERS = [EPlayerPos.eRightPlayer, EPlayerPos.eFacePlayer, EPlayerPos.eLeftPlayer];

/** The two holders of the turned-up card become partners: if they don't face each other, one of them moves. */
export function doTrumpCard(scene: GameScene, start: GameStartData): void {
  const one = scene.getPlayerByUserID(start.tcUserId1);
  const other = scene.getPlayerByUserID(start.tcUserId2);
  const mustMove = !!one && !!other && getFacePlayerPos(one.playerPos) !== other.playerPos;
  if (start.trumpCard > 0) {
    one?.showKangGong(start.trumpCard, other ? 1 : 2);
    other?.showKangGong(start.trumpCard, 1);
  }
  scene.gameDesk.showTrumpCardStatus(mustMove);
  if (mustMove) {
    const [moving, staying] = start.tcMoveUserId === one.userId ? [one, other] : [other, one];
    scene.scheduleOnce(() => swapPlayerSeats(scene, start, moving, staying), 1.5);
  }
}

/** The moving player changes places with a neighbour. The own seat stays where it is, and the others come around. */
function swapPlayerSeats(scene: GameScene, start: GameStartData, moving: GamePlayer, staying: GamePlayer) {
  const right = getRightPlayerPos(moving.playerPos);
  const left = getLeftPlayerPos(moving.playerPos);
  const neighbour = scene.getPlayerByPos(right === staying.playerPos ? left : right);
  if (!neighbour) return;
  start.swapPlayerSeats(moving.userId, neighbour.userId);
  for (const seat of OTHERS.map((pos) => scene.getPlayerByPos(pos))) {
    const target = seat && scene.getPlayerByPos(start.getUserDataByUserId(seat.userId)!.playerPos);
    if (target && target !== seat) moveHead(seat, target, start);
  }
}

/** All heads arrive at once, so that each seat can show its new player in place of the head that has come. */
function moveHead(seat: GamePlayer, target: GamePlayer, start: GameStartData) {
  const head = seat.getHeadIcon();
  const arrive = () => seat.onGameStart(start.getUserDataByPos(seat.playerPos)!);
  const there = target.getHeadIcon()?.toWorld({ x: 0, y: 0 });
  if (!head?.parent || !there) return arrive();
  const { x, y } = head;
  const { x: toX, y: toY } = head.parent.toLocal(there);
  tween(head)
    .to(1, { x: toX, y: toY }, { ease: "sineInOut" })
    .call(() => {
      head.setPosition(x, y);
      arrive();
    })
    .start();
}

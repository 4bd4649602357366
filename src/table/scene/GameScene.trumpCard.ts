import { EPlayerPos } from "../../cards/GameEnums";
import type { GameStartData } from "../../cards/GameStartData";
import { getFacePlayerPos } from "../../core/utils/seats";
import { type Point, tween } from "../../engine";
import type { GamePlayer } from "../seats/GamePlayer";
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
  if (mustMove) scene.scheduleOnce(() => swapPlayerSeats(scene, start), 1.5);
}

/** The own seat stays where it is, and the others come around. */
function swapPlayerSeats(scene: GameScene, start: GameStartData) {
  start.seatPartners();
  const seats = OTHERS.flatMap((pos) => scene.getPlayerByPos(pos) ?? []);
  const places = new Map(seats.map((seat) => [seat.userId, seat.getHeadIcon()?.toWorld({ x: 0, y: 0 })]));
  for (const seat of seats) {
    const userData = start.getUserDataByPos(seat.playerPos)!;
    if (userData.userId === seat.userId) continue;
    seat.onGameStart(userData);
    comeFrom(seat, places.get(userData.userId));
  }
}

/** A player takes his name along, so that nobody is ever seen under that of another. */
function comeFrom(seat: GamePlayer, place: Point | undefined) {
  const head = seat.getHeadIcon();
  const body = head?.parent;
  if (!place || !body) return;
  const { x, y } = body;
  const from = body.toLocal(place);
  body.setPosition(x + from.x - head.x, y + from.y - head.y);
  tween(body).to(1, { x, y }, { ease: "sineInOut" }).start();
}

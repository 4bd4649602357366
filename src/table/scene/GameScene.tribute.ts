import { phaseAfterDoubling } from "../../cards/phaseAfterDoubling";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import type { GuandanExchangerCard, GuandanNotice, GuandanTribute } from "../../wire/messages";
import { EGameState, ENoticeType } from "../../wire/table";
import { MyPlayer } from "../hand/MyPlayer";
import type { GamePlayer, TributeState } from "../seats/GamePlayer";
import type { GameScene } from "./GameScene";

declare module "../../core/EventDefs" {
  interface EventArgs {
    "Guandan.end_exchange_card": [status: EGameState];
  }
}

const CHOICES: readonly number[] = [ENoticeType.eDouble, ENoticeType.eNoDouble];

/** A player has doubled or not; the last one's choice opens the deal. */
export function onGuandanNotice(scene: GameScene, notice: GuandanNotice): void {
  const start = kl.DATACENTER.GAME_DATA.startData;
  const seat = scene.getPlayerByUserID(notice.userId);
  if (!start || !seat || !CHOICES.includes(notice.type)) return;
  scene.gameDesk.onGuandanNotice(notice, seat);
  const phase = phaseAfterDoubling(notice.exParam);
  if (!phase) return;
  start.status = phase;
  if (phase === EGameState.ePlayCard) tellPlayBegins();
  scene.gameDesk.showAniLevelCardAni();
}

/** The own player gets his buttons, the others a mark. */
export function askForCard(seat: GamePlayer | undefined, state: TributeState, seconds: number): void {
  if (seat instanceof MyPlayer) seat.readyJingong(seconds, state);
  else seat?.showTributeStatus(state);
}

/** A player has chosen the card that he gives away. */
export function onTributeResult(scene: GameScene, { userId, type, card }: GuandanTribute): void {
  const seat = scene.getPlayerByUserID(userId);
  seat?.onTributeResult(type, card);
  if (seat?.isMe) scene.gameDesk.onMyTributeResult(card);
}

/** The chosen cards change hands. Whoever gets tribute owes a card, until all are returned and the play begins. */
export function onExchangerCard(scene: GameScene, { nextPlayerUserId, exchangerCard }: GuandanExchangerCard) {
  const start = kl.DATACENTER.GAME_DATA.startData;
  if (!start) return;
  start.status = nextPlayerUserId > 0 ? EGameState.ePlayCard : EGameState.eHuangong;
  if (nextPlayerUserId > 0) {
    start.nextPlayUserId = nextPlayerUserId;
    tellPlayBegins();
  }
  for (const { fromUserId, toUserId, card } of exchangerCard) {
    const seat = scene.getPlayerByUserID(toUserId);
    // What the player has given would look like a play.
    scene.getPlayerByUserID(fromUserId)?.removePlayCards();
    seat?.onTributecCompleted(card, fromUserId);
    if (seat?.isMe) scene.gameDesk.onMyTributecCompleted(card);
    if (nextPlayerUserId === 0) askForCard(seat, EGameState.eHuangong, start.tributeTimeout);
  }
  scene.getPlayerByUserID(nextPlayerUserId)?.readyPlayCard(start.playTimeout);
}

function tellPlayBegins(): void {
  EventMgr.emit(EventDefs.Guandan.end_exchange_card, EGameState.ePlayCard);
}

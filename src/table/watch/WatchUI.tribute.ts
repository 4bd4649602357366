import { Card } from "../../cards/Card";
import type { CardSlot } from "../../cards/CardSlot";
import { CardSprite } from "../../cards/CardSprite";
import { phaseAfterDoubling } from "../../cards/phaseAfterDoubling";
import { type Point, tween } from "../../engine";
import type { GuandanExchangerCard, GuandanNotice, GuandanTribute } from "../../wire/messages";
import { EGameState, ENoticeType } from "../../wire/table";
import type { WatchUI } from "./WatchUI";
import { readyGame, secondsFor } from "./WatchUI.start";

const CHOICES: readonly number[] = [ENoticeType.eDouble, ENoticeType.eNoDouble];
const FLIGHT_SECONDS = 0.5;

/** A player has doubled or not; the last one's choice opens the deal. */
export function onGuandanNotice(table: WatchUI, notice: GuandanNotice) {
  const { startData: start } = table;
  const seat = table.getPlayerByUserId(notice.userId);
  if (!start || !seat || !CHOICES.includes(notice.type)) return;
  start.updateDoubleMultiple(notice);
  seat.showDoubleStatus();
  const phase = phaseAfterDoubling(notice.exParam);
  if (!phase) return;
  start.status = phase;
  for (const each of table.playerList) each.clearField();
  readyGame(table, start);
}

/** A player gives the card away that he has chosen. */
export function onTributeResult(table: WatchUI, { userId, card }: GuandanTribute) {
  table.getPlayerByUserId(userId)?.onTribute(card);
}

/** The chosen cards change hands. Whoever gets tribute owes a card, until all are returned and the play begins. */
export function onExchangerCard(table: WatchUI, { nextPlayerUserId, exchangerCard }: GuandanExchangerCard) {
  const { startData: start } = table;
  if (!start) return;
  const seconds = secondsFor(start);
  if (nextPlayerUserId > 0) {
    start.status = EGameState.ePlayCard;
    start.nextPlayUserId = nextPlayerUserId;
  }
  for (const { fromUserId, toUserId, card } of exchangerCard) {
    const seat = table.getPlayerByUserId(toUserId);
    const giver = table.getPlayerByUserId(fromUserId);
    if (!seat) continue;
    const from = giver?.played.firstPlace;
    giver?.removePlayCards();
    const slot = seat.onTributecCompleted(card);
    if (from) fly(table, slot, from);
    if (nextPlayerUserId === 0) seat.askForCard(EGameState.eHuangong, seconds.tribute);
  }
  table.getPlayerByUserId(nextPlayerUserId)?.readyPlayCard(seconds.play);
}

/** The card is in its new hand at once; only its picture takes a moment to get there. */
function fly(table: WatchUI, { node, cardValue }: CardSlot, from: Point) {
  const body = table.at("body");
  const card = CardSprite.create(new Card(cardValue), { size: CardSprite.SMALL });
  const { x, y } = body.toLocal(from);
  body.addChild(card.node).setPosition(x, y);
  node.opacity = 0;
  tween(card.node)
    .to(FLIGHT_SECONDS, body.toLocal(node.toWorld({ x: 0, y: 0 })), { ease: "quadInOut" })
    .call(() => {
      card.node.destroy();
      node.opacity = 255;
    })
    .start();
}

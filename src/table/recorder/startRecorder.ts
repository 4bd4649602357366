import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";

/** From now on the player's recorder works in this deal. */
export function startRecorder() {
  const { startData } = kl.DATACENTER.GAME_DATA;
  if (startData) startData.useCardRecorder = true;
  EventMgr.emit(EventDefs.Guandan.event_card_recoder, { event: 1 });
}

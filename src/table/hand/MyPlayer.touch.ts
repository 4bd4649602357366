/*
 * Handles a touch beside the cards: it clears the selection, ends trusteeship or passes if that is
 * all that is left to do, and then announces the touch as an event.
 */
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import type { Touch } from "../../engine";
import { closePlayerPanel } from "../seats/playerPanel";
import { selectCard } from "./handSelection";
import type { MyPlayer } from "./MyPlayer";
import { onClickPassPlayCards } from "./MyPlayer.play";
import { onClickCancelAuto } from "./MyPlayer.trust";

declare module "../../core/EventDefs" {
  interface EventArgs {
    "Global.touch_blank_screen": [touch?: Touch];
  }
}

/** A finger beside the cards puts them down, and says whatever else it can only mean. */
export function touchBeside(seat: MyPlayer, touch: Touch) {
  kl.CARD_UTILS.resetTipsIdx();
  selectCard(seat, []);
  // Trusteeship is checked first, so that a touch meant to end it doesn't pass as well.
  if (seat.isTrusted) onClickCancelAuto(seat);
  else if (seat.isChoosing && !seat.turn.canBeat) onClickPassPlayCards(seat);
  closePlayerPanel();
  EventMgr.emit(EventDefs.Global.touch_blank_screen, touch);
}

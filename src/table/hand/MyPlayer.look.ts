import { BIG_CARDS } from "../../cards/cardLayout";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { fitHand } from "./handLayout";
import type { MyPlayer } from "./MyPlayer";

/** The seat counts in the screen's own pixels, however the desk scales it; each part has its own size. */
export function fitSeat(seat: MyPlayer) {
  seat.node.scale = 1 / (seat.node.parent?.scale ?? 1);
  fitHand(seat);
  seat.sortHandCardNodes();
}

export function onClickSwitchBigSmall(seat: MyPlayer) {
  if (seat.cardSpriteArray.length === 0) return;
  const index = seat.cardLayout.cardSizeIdx === 0 ? BIG_CARDS : 0;
  EventMgr.emit(EventDefs.Global.change_cardsize_index, index);
  kl.REPORT_MGR.report("guandan.game.cardsize.select", [index + 1, 2]);
}

/** Letters of another size need other steps from card to card. */
export function onChangeCardSize(seat: MyPlayer, index: number) {
  const settings = kl.AUDIO_MGR.getSettingData();
  if (settings) kl.AUDIO_MGR.saveSettingData(Object.assign(settings, { cardSizeIdx: index }));
  const { cardLayout: layout } = seat;
  const { bigCardVertSpacing, smallCardVertSpacing } = layout;
  layout.cardSizeIdx = index;
  layout.cardVertSpacing = index === BIG_CARDS ? bigCardVertSpacing : smallCardVertSpacing;
  showSizeButton(seat);
  redrawCards(seat);
}

export function onChangeCardSuit(seat: MyPlayer, index: number) {
  seat.cardLayout.cardSuitIdx = index;
  redrawCards(seat);
}

/** The button offers the other size. */
export function showSizeButton(seat: MyPlayer) {
  const isBig = seat.cardLayout.cardSizeIdx === BIG_CARDS;
  seat.at("btn_change_card/small").active = isBig;
  seat.at("btn_change_card/big").active = !isBig;
}

function redrawCards(seat: MyPlayer) {
  for (const slot of seat.cardSpriteArray) slot.changeCardSuit(seat.cardLayout);
  seat.sortHandCardNodes();
}

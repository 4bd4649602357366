/*
 * Connects the buttons of a seat with what they do, by the names of their nodes. bindButtons walks
 * through a part of the table and looks up each name in CLICKS, whose handlers get the seat at the
 * moment of the click. Doubling and declining it are sent to the server from here; the other
 * handlers come from the modules beside this one.
 */
import { kl } from "../../core/kl";
import { Button, type Node } from "../../engine";
import { ECardSuit } from "../../rules";
import { ENoticeType } from "../../wire/table";
import type { MyPlayer } from "./MyPlayer";
import { onClickSortCard, onClickSortCardSys } from "./MyPlayer.arrange";
import { onClickSameSuit, onClickTipPlayCards } from "./MyPlayer.hints";
import { onClickSwitchBigSmall } from "./MyPlayer.look";
import { onClickPassPlayCards, onClickPlayCards } from "./MyPlayer.play";
import { onClickJingong } from "./MyPlayer.tribute";
import { onClickCancelAuto } from "./MyPlayer.trust";

/** What the buttons above and below the hand do. */
const CLICKS: Partial<Record<string, (seat: MyPlayer) => void>> = {
  btn_play_card: onClickPlayCards,
  btn_pass_card: onClickPassPlayCards,
  btn_must_pass: onClickPassPlayCards,
  btn_tip_card: onClickTipPlayCards,
  btn_jinggong: onClickJingong,
  btn_double: double,
  btn_nodouble: () => kl.NET.GUANDAN_PROXY.guandanNoticeReq(ENoticeType.eNoDouble),
  tip_bg: onClickCancelAuto,
  btn_change_card: onClickSwitchBigSmall,
  btn_sortCard: onClickSortCard,
  btn_resumeCard: onClickSortCard,
  btn_sortCard_sys: onClickSortCardSys,
  // GameBottomUI builds the same node names from the value of the suit, so number and suit have to
  // agree in both places.
  btnSuit1: (seat) => onClickSameSuit(seat, ECardSuit.eDiamond),
  btnSuit2: (seat) => onClickSameSuit(seat, ECardSuit.eClub),
  btnSuit3: (seat) => onClickSameSuit(seat, ECardSuit.eHeart),
  btnSuit4: (seat) => onClickSameSuit(seat, ECardSuit.eSpade),
};

/** Lets the buttons of a part of the table work for the seat. */
export function bindButtons(seat: MyPlayer, part: Node) {
  for (const button of part.inChildren(Button)) {
    // A button whose name has no entry is passed over.
    const click = CLICKS[button.node.name];
    if (click) button.onClick(() => click(seat));
  }
}

function double() {
  kl.NET.GUANDAN_PROXY.guandanNoticeReq(ENoticeType.eDouble);
  kl.REPORT_MGR.report("guandan.yx.kaiju.jiabei", [2]);
}

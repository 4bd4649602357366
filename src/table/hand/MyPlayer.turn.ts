import { kl } from "../../core/kl";
import { Button, Label } from "../../engine";
import { EGameState } from "../../wire/table";
import { type Chances, showPlayButtons } from "./handButtons";
import { isOneGroup } from "./handColumns";
import type { MyPlayer } from "./MyPlayer";

/** What the player is asked for, and what he can answer. `showTurn` draws all that he sees of it. */
export interface Turn extends Chances {
  phase: EGameState;
}

/** The buttons of a phase, and what it says beside them. */
const BARS: Partial<Record<EGameState, { name: string; tip?: string }>> = {
  [EGameState.eDouble]: { name: "doubleBtnNode" },
  [EGameState.ePlayCard]: { name: "playCardBtnNode" },
  [EGameState.eTribute]: { name: "jingonBtnNode", tip: "请进贡最大的牌" },
  [EGameState.eHuangong]: { name: "jingonBtnNode", tip: "请选一张牌还贡" },
};
const BAR_NAMES = new Set(Object.values(BARS).map(({ name }) => name));

/** Shows what the player can do now. Whatever changes that calls this afterwards. */
export function showTurn(seat: MyPlayer) {
  const { isTrusted, turn } = seat;
  seat.at("opts").active = !isTrusted;
  seat.at("autoTipBtn").active = isTrusted;
  for (const name of BAR_NAMES) seat.at(`opts/${name}`).active = name === BARS[turn.phase]?.name;
  showPlayButtons(seat, "opts/playCardBtnNode", turn, seat.getLastPlayCards().length === 0);
  seat.at("opts/playCardBtnNode/btn_tip_card").active = turn.canBeat && !seat.isGuide;
  seat.part("opts/doubleBtnNode/btn_double", Button).interactable = canAffordDouble();
  const gift = turn.phase === EGameState.eHuangong ? "还贡" : "进贡";
  seat.part("opts/jingonBtnNode/btn_jinggong/txt", Label).text = gift;
  const tip = tipOf(seat);
  seat.at("opts/imgTipBg").active = !!tip;
  seat.part("opts/imgTipBg/tip_img", Label).text = tip ?? "";
  showSortButton(seat);
  seat.at("btn_change_card").active = !!seat.userData && !seat.isGuide && turn.phase !== EGameState.eGameOver;
  seat.clock.showDragTip(seat.isChoosing);
}

function canAffordDouble(): boolean {
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  return USER_DATA.gold >= 2 * (GAME_DATA.startData?.gameZoneInfo.fortuneMin ?? 0);
}

function tipOf({ turn: { phase, canBeat } }: MyPlayer): string | undefined {
  return phase === EGameState.ePlayCard && !canBeat ? "没有牌大过上家" : BARS[phase]?.tip;
}

/** It undoes a group when all that is selected belongs to one. */
function showSortButton(seat: MyPlayer) {
  if (!seat.isPlaying) return;
  const selected = seat.getSelectedCardNodes();
  seat.bottom.setBtnSort(selected.length, !isOneGroup(selected));
}

import { kl } from "../../core/kl";
import { EGameState, EMandateType } from "../../wire/table";
import type { MyPlayer } from "./MyPlayer";
import { showTurn } from "./MyPlayer.turn";

/** What a player gets who takes over when the clock has run out. */
const LEAST_SECONDS = 15;

type Trustee = "isAutoGame" | "isLocalAutoGame";

/** Lets the server or this client play for the player, or nobody. */
export function entrust(seat: MyPlayer, trustee?: Trustee) {
  const { startData } = kl.DATACENTER.GAME_DATA;
  if (startData) {
    startData.isAutoGame = trustee === "isAutoGame";
    startData.isLocalAutoGame = trustee === "isLocalAutoGame";
  }
  showTurn(seat);
}

/** Gives back to the player what is still his to decide. */
export function takeOver(seat: MyPlayer) {
  entrust(seat);
  if (seat.currRanking > 0) return;
  const { phase } = seat.turn;
  const seconds = seat.clock.secondsLeft || LEAST_SECONDS;
  if (phase === EGameState.eTribute || phase === EGameState.eHuangong) seat.readyJingong(seconds, phase);
  else if (phase === EGameState.ePlayCard) seat.readyPlayCard(seconds);
}

export function onClickCancelAuto(seat: MyPlayer) {
  const { startData } = kl.DATACENTER.GAME_DATA;
  if (startData?.isAutoGame) kl.NET.LOBBY_PROXY.gameZoneMandateReq(EMandateType.eOff);
  else if (startData?.isLocalAutoGame) takeOver(seat);
}

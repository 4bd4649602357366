import { EGameState } from "../cards/GameEnums";
import { kl } from "../core/kl";
import { Label } from "../engine";
import type { MyPlayer } from "./MyPlayer";
import { showOptBtns } from "./MyPlayer.bars";

/** What a player gets who takes over when the clock has run out. */
const LEAST_SECONDS = 15;
const END = 2;

type Trustee = "isAutoGame" | "isLocalAutoGame";

/** Lets the server or this client play for the player, or nobody. */
export function entrust(seat: MyPlayer, trustee?: Trustee) {
  const { startData } = kl.DATACENTER.GAME_DATA;
  const isTrusted = !!trustee;
  if (startData) {
    startData.isAutoGame = trustee === "isAutoGame";
    startData.isLocalAutoGame = trustee === "isLocalAutoGame";
  }
  seat.at("autoTipBtn").active = isTrusted;
  seat.at("opts").active = !isTrusted;
}

/** Gives back to the player what is still his to decide. */
export function takeOver(seat: MyPlayer) {
  entrust(seat);
  if (seat.currRanking > 0) return;
  const { curState } = seat;
  const seconds = Number(seat.part("clockNode/lb_num", Label).text) || LEAST_SECONDS;
  if (curState === EGameState.eTribute || curState === EGameState.eHuangong) {
    seat.readyJingong(seconds, curState);
  } else if (curState === EGameState.ePlayCard) {
    seat.readyPlayCard(seconds);
  } else {
    showOptBtns(seat, curState);
  }
}

export function endTrust(seat: MyPlayer) {
  const { startData } = kl.DATACENTER.GAME_DATA;
  if (startData?.isAutoGame) kl.NET.LOBBY_PROXY.gameZoneMandateReq(END);
  else if (startData?.isLocalAutoGame) seat.onLocalAutoGame(false);
}

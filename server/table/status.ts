import { EGameState } from "../../src/wire/table";
import type { Phase } from "./deal";

/** The phases of a deal, as the messages call them. */
export const statusOf: Readonly<Record<Phase, EGameState>> = {
  doubling: EGameState.eDouble,
  tribute: EGameState.eTribute,
  return: EGameState.eHuangong,
  play: EGameState.ePlayCard,
  over: EGameState.eGameOver,
};

import { EGameState } from "../wire/table";

const TRIBUTE_FOLLOWS = 1;

/** The last choice to double or not tells in its `exParam` what follows: the tribute, or else the play. */
export function phaseAfterDoubling(exParam: number): EGameState | undefined {
  if (exParam === 0) return undefined;
  return exParam === TRIBUTE_FOLLOWS ? EGameState.eTribute : EGameState.ePlayCard;
}

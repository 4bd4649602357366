import { EAfterDoubling, EGameState } from "../wire/table";

/** The last choice to double or not tells in its `exParam` what follows: the tribute, or else the play. */
export function phaseAfterDoubling(exParam: number): EGameState | undefined {
  if (exParam === 0) return undefined;
  return exParam === EAfterDoubling.eTribute ? EGameState.eTribute : EGameState.ePlayCard;
}

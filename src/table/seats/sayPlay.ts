import type { GameStartData } from "../../cards/GameStartData";
import type { PlayTipInfo } from "../../cards/PlayTipInfo";
import { kl } from "../../core/kl";

/** Says a play or a pass aloud. The record of the deal doesn't know it yet. */
export function sayPlay(
  { srcCards, cards, cardType, maxNum }: PlayTipInfo,
  { userId, gender }: { userId: number; gender: number },
  start: GameStartData | undefined,
) {
  if (srcCards.length === 0) kl.AUDIO_MGR.playPass(gender, start?.beforeLastPlayUserId === userId);
  else kl.AUDIO_MGR.outPoker({ cards, cardType, maxNum, gender, isNewTurn: !start?.lastPlayUserId });
}

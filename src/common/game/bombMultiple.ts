import type { GameStartData } from "../../cards/GameStartData";
import type { MatchMulConf } from "../../cards/matchMulConf";
import { ECardType } from "../../rules";
import type { GuandanPlayCard } from "../../wire/messages";

const BOMB_MULTIPLES: Readonly<Record<number, keyof MatchMulConf>> = {
  4: "bomb4Mul",
  5: "bomb5Mul",
  6: "bomb6Mul",
  7: "bomb7Mul",
  8: "bomb8Mul",
  9: "bomb9Mul",
  10: "bomb10Mul",
};

const OTHER_MULTIPLES: Readonly<Record<number, keyof MatchMulConf>> = {
  [ECardType.eFLUSH_BOMB]: "strFlushMul",
  [ECardType.eROCKET_BOMB]: "bombJMul",
};

/** What a play adds to the table's multiple, 0 for nothing. */
export function getBombMultiple(play: GuandanPlayCard, start: GameStartData): number {
  const { bombMultiple } = play;
  const { seatId = 0 } = start.getUserDataByUserId(play.playUserId) ?? {};
  // The bomb with which he has finished counts, also for who asks only then.
  const isOver = start.win1SeatId > 0 && seatId !== start.win1SeatId;
  if (start.isBombMultiple) return isOver ? 0 : bombMultiple;
  // Once a player has finished, only his partner's bombs do.
  if (isOver && Math.abs(seatId - start.win1SeatId) !== 2) return 0;
  if (start.isBombSeq) return bombMultiple;
  if (start.isClassic) return bombMultiple > 1 ? bombMultiple : 0;
  const hasNone = start.isInstMatch || start.isPrizeMatch || start.isSelfBuildMatch || start.isWatch;
  return hasNone || start.isInviteRoom || start.matchId === 0 ? 0 : matchMultipleOf(play, start.matchMulConf);
}

function matchMultipleOf({ playCardType, playSrcCard }: GuandanPlayCard, multiples?: MatchMulConf): number {
  const isBomb = playCardType === ECardType.eBOMB;
  const name = isBomb ? BOMB_MULTIPLES[playSrcCard.length] : OTHER_MULTIPLES[playCardType];
  return (name && multiples?.[name]) ?? 0;
}

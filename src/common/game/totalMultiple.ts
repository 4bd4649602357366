import type { GameOverData } from "../../cards/GameOverData";
import type { GameStartData } from "../../cards/GameStartData";
import type { MatchMulConf } from "../../cards/matchMulConf";
import { kl } from "../../core/kl";

/** What a match adds at the end of a deal, by the place of the winner's partner. */
const MATCH_ADDENDS: Readonly<Record<number, { won: keyof MatchMulConf; lost: keyof MatchMulConf }>> = {
  2: { won: "win1Mul", lost: "lose1Mul" },
  3: { won: "win2Mul", lost: "lose2Mul" },
  4: { won: "win3Mul", lost: "lose3Mul" },
};

/** One decimal at most. */
const formatMultiple = (multiple: number) => Math.round(multiple * 10) / 10;

/** Where a game is about bombs they multiply the stake, elsewhere they add to it. */
export function doBombsMultiply(): boolean {
  const { isBomb, isClassic } = kl.DATACENTER.GAME_DATA;
  return isBomb || isClassic;
}

const withBombs = (multiple: number, bombs: number) =>
  doBombsMultiply() ? multiple * bombs : multiple + bombs;

/** The base, the bombs played so far and the players' doubles. */
export function multipleOf(start: GameStartData | undefined): number {
  const { bombMultiple = 1, doubleMultiple = 1 } = start ?? {};
  const { baseMultiple } = kl.DATACENTER.GAME_DATA;
  const base = bombMultiple > 1 ? withBombs(baseMultiple, bombMultiple) : baseMultiple;
  return formatMultiple(base * doubleMultiple);
}

/** Counts a bomb among those of the deal and gives the new total. */
export function addBomb(start: GameStartData, bomb: number, total: number): number {
  start.bombMultiple = start.bombMultiple === 1 ? bomb : withBombs(start.bombMultiple, bomb);
  return withBombs(total, bomb);
}

/** The player may have been away when some bombs were played. */
export function countMissedBombs(start: GameStartData, { bombMultiple }: GameOverData): void {
  if (doBombsMultiply() && bombMultiple > 0) start.bombMultiple = bombMultiple;
}

/** The total once the places are known. */
export function multipleAtEnd({ guandanOverMsg, isMyWin }: GameOverData): number {
  const { matchMulConf: multiples, startData } = kl.DATACENTER.GAME_DATA;
  const total = multipleOf(startData);
  if (!multiples?.win1Mul) return total * (guandanOverMsg.upLevelMultiple || 1);
  const { won, lost } = MATCH_ADDENDS[guandanOverMsg.win2Ranking] ?? {};
  const name = isMyWin ? won : lost;
  return total + ((name && multiples[name]) ?? 0);
}

import { create } from "@bufbuild/protobuf";
import { LAST_PLACE } from "../../cards/GameEnums";
import type { GameUserData } from "../../cards/GameUserData";
import { type GuandanGameOverMsg, GuandanGameOverMsgSchema } from "../../wire/messages";
import type { Position } from "./Position";

/** How many levels the winners gain when the first player's partner comes second, third or last. */
const LEVELS_WON: Readonly<Record<number, number>> = { 2: 3, 3: 2, 4: 1 };

/** What a table would tell when the deal is over: the first to finish has won it, and his partner. */
export function tellEnd(
  { hands, places }: Position,
  players: readonly Pick<GameUserData, "userId" | "seatId">[],
): GuandanGameOverMsg {
  const entries = players.map(({ userId, seatId }) => {
    const ranking = places[userId] || LAST_PLACE;
    return { userId, seatId, ranking, cards: Uint8Array.from(hands[userId] ?? []) };
  });
  const first = entries.findIndex(({ ranking }) => ranking === 1);
  const winners = [entries[first]!, entries[(first + 2) % entries.length]!] as const;
  const [{ userId: win1UserId }, { userId: win2UserId, ranking: win2Ranking }] = winners;
  return create(GuandanGameOverMsgSchema, {
    players: entries.map((entry) => ({
      ...entry,
      result: { win: winners.includes(entry), ranking: entry.ranking },
    })),
    win1UserId,
    win2UserId,
    win2Ranking,
    upLevelNum: LEVELS_WON[win2Ranking],
  });
}

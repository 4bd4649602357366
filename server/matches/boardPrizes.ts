import { EMatchRankType } from "../../src/wire/matches";
import { calendar, DAY_MS, dateOf } from "../days";
import { sendLetter } from "../players/mailBox";
import type { Players } from "../players/Players";
import type { Store } from "../store/Store";
import { isRobot } from "../table/robots/robotOf";
import type { Boards } from "./Boards";
import { type Board, boardLetter, boards, weekStart } from "./content";
import { awardFor } from "./play/Play";

interface Needs {
  boards: Boards;
  players: Players;
  store: Store;
}

/** Once a day, a week or a month is over, the best of its board find their prizes in the mail. */
export function payBoardPrizes(needs: Needs, now: number) {
  const records = needs.store.records<{ next: string }>("board prizes");
  const today = dateOf(now);
  const next = records.get("day")?.next ?? today;
  for (let day = next; day < today; day = dateOf(noonOf(day) + DAY_MS)) {
    for (const board of boards) payAfter(day, board, needs);
  }
  if (next < today || !records.get("day")) records.set("day", { next: today });
}

function payAfter(day: string, board: Board, { boards, players }: Needs) {
  const first = firstDayOf(board.topType, day);
  if (!first) return;
  for (const { id, rank } of boards.ranking(board.matchType, first, day)) {
    const prize = awardFor(board, rank)?.prize;
    const player = prize && !isRobot(id) && players.get(id);
    if (player) sendLetter(player, boardLetter(board, day, rank, prize));
  }
}

/** That of the period which ends with this day, if one does. */
function firstDayOf(type: EMatchRankType, day: string): string | undefined {
  const tomorrow = noonOf(day) + DAY_MS;
  if (type === EMatchRankType.eDay) return day;
  if (type === EMatchRankType.eWeek) {
    return calendar.weekDay(tomorrow) === weekStart ? dateOf(tomorrow - 7 * DAY_MS) : undefined;
  }
  return dateOf(tomorrow).endsWith("-01") ? day.replace(/..$/, "01") : undefined;
}

/** From noon a day's length leads to the next date, also when the clocks are changed. */
export const noonOf = (day: string) => calendar.parse(`${day} 12:00`)!;

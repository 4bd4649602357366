/*
 * Keeps the score of a room: it books finished deals on guests and tables, and tells from that how
 * far each guest has come and whether he has won. enterDeal is the only writer here; it adds to
 * the guests' running totals, so a deal must be entered once only. progressOf and resultOf read
 * what it left behind. Duplicate rooms are decided by team scores, others by who passed the last
 * level or by the guest's points.
 */
import { ECardNumber } from "../../src/rules";
import { ERoomResult } from "../../src/wire/rooms";
import type { Account } from "../accounts/Account";
import { outfitOf } from "../players/outfit";
import { vipStanding } from "../players/vip";
import { type Deal, nextLevelOf, SEATS, type Series, sideOf, winOf } from "../table/deal";
import { inForce } from "../table/rules";
import { type Guest, guestAt, isDuplicate, type Room, seatsAt, stageOf, tableOf } from "./Room";
import { countsDeals } from "./rules";
import { teamOf, teamScores } from "./teams";

const NAMES: Readonly<Record<number, string>> = {
  [ECardNumber.eRJ]: "J",
  [ECardNumber.eRQ]: "Q",
  [ECardNumber.eRK]: "K",
  [ECardNumber.eRA]: "A",
};
const nameOf = (level: number) => NAMES[level] ?? String(level);

/** Enters a deal that is over, and the series as it stands after it. Two teams count only what they have won. */
export function enterDeal(
  room: Room,
  tableNo: number,
  playId: number,
  deal: Deal,
  series: Series,
  accounts: readonly Account[],
) {
  const win = winOf(deal);
  // With a multiple of 3 and bombs at 2, the winners get 6 each and the others -6, or 0 in a
  // duplicate room.
  const stake = win.multiple * deal.bombs;
  const table = room.tables[tableNo]!;
  const seats = seatsAt(tableNo);
  const players = SEATS.map((at) => {
    // The accounts must be in the order of the deal's seats, since places are read with the same
    // index.
    const account = accounts[at]!;
    const { id, nickname: name, icon } = account;
    const seat = seats[at]!;
    const guest = guestAt(room, seat)!;
    const won = sideOf(at) === win.side ? stake : isDuplicate(room) ? 0 : -stake;
    guest.points += won;
    guest.wins += Number(won > 0);
    guest.firsts += Number(deal.places[at] === 1);
    return {
      id,
      seat,
      name,
      icon,
      frame: outfitOf(account).headID,
      vipGrade: vipStanding(account).grade,
      isRobot: !!guest.robot,
      place: deal.places[at]!,
      won,
      points: guest.points,
    };
  });
  // Must run before table.series is replaced, as progressWith compares the old series with the
  // new.
  table.deals.push({ playId, level: deal.level, progress: progressWith(table.series, series), players });
  // Once a side has passed, the levels stay as they were before that deal, and progressOf names
  // the level from them.
  if (series.passedBy === undefined) table.levels = series.levels;
  table.series = series;

  const isOver =
    series.passedBy !== undefined || (countsDeals(room.rule) && series.deals === room.rule.playNum);
  table.stage = isOver ? "over" : "gathers";
  return players;
}

/** Who wins at the last level and stays there had his partner too far behind. */
function progressWith(before: Series, { rules, passedBy, gained }: Series): string {
  const { levels, lastLevel } = inForce(rules);
  if (levels !== "climb") return "";
  const last = nameOf(lastLevel);
  // Passing is tested first, so it hides any levels gained. Otherwise a gain of 2 gives 升2级, and
  // no gain is worth a word only if the deal was played at the last level.
  if (passedBy !== undefined) return `过${last}`;
  return gained ? `升${gained}级` : nextLevelOf(before) === lastLevel ? `未过${last}` : "";
}

/** How far a guest has come in his room. */
export function progressOf(room: Room, guest: Guest): string {
  // Without climbing there is no level to name, so four entered deals read 4局.
  const { series, levels, deals } = tableOf(room, guest);
  const side = sideOf(guest.seat);
  if (series.rules.levels !== "climb") return `${deals.length}局`;
  return series.passedBy === side ? `过${nameOf(levels[side]!)}` : `打${nameOf(levels[side]!)}`;
}

/** Who has passed the last level has won; where nobody has, points decide. */
export function resultOf(room: Room, guest: Guest): ERoomResult {
  // Open until the whole room is over, so a lead in the middle of play is not yet a win.
  if (stageOf(room) !== "over") return ERoomResult.eOpen;
  const lead = leadOf(room, guest);
  if (lead === 0) return ERoomResult.eDrawn;
  return lead > 0 ? ERoomResult.eWon : ERoomResult.eLost;
}

function leadOf(room: Room, guest: Guest): number {
  if (isDuplicate(room)) {
    const [red, blue] = teamScores(room) as [number, number];
    return teamOf(guest.seat) ? blue - red : red - blue;
  }
  const { passedBy } = tableOf(room, guest).series;
  // Passing outweighs points: a guest on the side that passed has won even if his own total is
  // negative.
  if (passedBy === undefined) return guest.points;
  return passedBy === sideOf(guest.seat) ? 1 : -1;
}

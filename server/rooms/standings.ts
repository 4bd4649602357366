import { ECardNumber } from "../../src/rules";
import { ERoomResult } from "../../src/wire/rooms";
import type { Account } from "../accounts/Account";
import { type Deal, type Match, nextLevelOf, SEATS, type Seat, sideOf, winOf } from "../table/deal";
import { inForce } from "../table/rules";
import { type Guest, guestAt, type Room } from "./Room";
import { countsDeals } from "./rules";

/** What a deal of a room has brought, also to who has left since. */
export interface PlayedDeal {
  playId: number;
  level: number;
  /** What it meant for the levels. */
  progress: string;
  players: {
    id: number;
    seat: Seat;
    name: string;
    icon: number;
    isRobot: boolean;
    place: number;
    won: number;
    points: number;
  }[];
}

const NAMES: Readonly<Record<number, string>> = {
  [ECardNumber.eRJ]: "J",
  [ECardNumber.eRQ]: "Q",
  [ECardNumber.eRK]: "K",
  [ECardNumber.eRA]: "A",
};
const nameOf = (level: number) => NAMES[level] ?? String(level);

/** Enters a deal that is over, and the match as it stands after it. */
export function enterDeal(
  room: Room,
  playId: number,
  deal: Deal,
  match: Match,
  accounts: readonly Account[],
): PlayedDeal["players"] {
  const win = winOf(deal);
  const stake = win.multiple * deal.bombs;
  const players = SEATS.map((seat) => {
    const { id, nickname: name, icon } = accounts[seat]!;
    const guest = guestAt(room, seat)!;
    const won = sideOf(seat) === win.side ? stake : -stake;
    guest.points += won;
    guest.wins += Number(won > 0);
    guest.firsts += Number(deal.places[seat] === 1);
    return {
      id,
      seat,
      name,
      icon,
      isRobot: !!guest.robot,
      place: deal.places[seat]!,
      won,
      points: guest.points,
    };
  });
  room.deals.push({ playId, level: deal.level, progress: progressWith(room.match, match), players });
  if (match.passedBy === undefined) room.levels = match.levels;
  room.match = match;

  const isOver =
    match.passedBy !== undefined || (countsDeals(room.rule) && match.deals === room.rule.playNum);
  room.stage = isOver ? "over" : "gathers";
  return players;
}

/** Who wins at the last level and stays there had his partner too far behind. */
function progressWith(before: Match, { rules, passedBy, gained }: Match): string {
  const { levels, lastLevel } = inForce(rules);
  if (levels !== "climb") return "";
  const last = nameOf(lastLevel);
  if (passedBy !== undefined) return `过${last}`;
  return gained ? `升${gained}级` : nextLevelOf(before) === lastLevel ? `未过${last}` : "";
}

/** How far a guest has come in his room. */
export function progressOf({ match, levels, deals }: Room, { seat }: Guest): string {
  const side = sideOf(seat);
  if (match.rules.levels !== "climb") return `${deals.length}局`;
  return match.passedBy === side ? `过${nameOf(levels[side]!)}` : `打${nameOf(levels[side]!)}`;
}

/** Who has passed the last level has won; where nobody has, points decide. */
export function resultOf({ stage, match }: Room, { seat, points }: Guest): ERoomResult {
  if (stage !== "over") return ERoomResult.eOpen;
  const lead = match.passedBy === undefined ? points : match.passedBy === sideOf(seat) ? 1 : -1;
  if (lead === 0) return ERoomResult.eDrawn;
  return lead > 0 ? ERoomResult.eWon : ERoomResult.eLost;
}

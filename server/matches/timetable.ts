import { EMagicFid } from "../../src/wire/enums";
import { DAY_MS } from "../days";
import { matches } from "./content";

const ALONE = 1;
const WHEN_FULL = 1;
const AT_A_TIME = 2;

/** The matches of a type as the messages tell of them. */
export function matchesOf(type: number, now: number) {
  return matches
    .filter((match) => match.type === type)
    .map((match) => ({
      matchId: match.id,
      matchName: match.name,
      matchType: match.type,
      matchAdaptId: 1,
      matchRule: match.rule,
      awardName: match.award,
      signType: ALONE,
      beginType: match.hour === undefined ? WHEN_FULL : AT_A_TIME,
      beginTime: match.hour === undefined ? 0 : nextTime(match.hour, now),
      ticketId: match.tickets ? EMagicFid.eFid_Gd_Ticket : 0,
      ticketCount: match.tickets,
      teamCount: match.players,
      maxPlayerCount: match.players,
      roundCount: match.rounds,
      playCount: 1,
      individual: 1,
    }));
}

function nextTime(hour: number, now: number): number {
  const today = new Date(now).setHours(hour, 0, 0, 0);
  return today > now ? today : today + DAY_MS;
}

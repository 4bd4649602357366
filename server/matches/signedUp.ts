import type { Clock } from "../Clock";
import type { Players } from "../players/Players";
import { type Contest, countOf, robotsAt } from "./Contest";
import { type Face, faceIn } from "./faces";
import { type Page, pageOf } from "./pageOf";

/** A page of the entries: players in the order in which they came, then the robots that have come by now. */
export function signedUp(
  contest: Contest,
  page: Page,
  seenBy: number,
  players: Players,
  clock: Clock,
): Face[][] {
  const places = pageOf([...Array(countOf(contest, clock)).keys()], page);
  return places.map((place) => {
    const members = contest.entries[place]?.players ?? robotsAt(contest, place - contest.entries.length);
    return members.map((id) => faceIn(contest, id, seenBy, players));
  });
}

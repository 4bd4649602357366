import { EMatchBeginType, EMatchSignType, EMatchStatus, EMatchType } from "../../wire/matches";
import type { GDZVMatchInfo } from "../../wire/messages";

/** What a cell says of a match's start, or of its end. */
export type When = "whenFull" | "date" | "clock" | "started" | "place" | "nothing";

/** What its button is for. */
export type Way = "return" | "ranking" | "signed" | "join";

/** From so long before the start a clock counts down. */
export const CLOCK_SECONDS = 1800;

export const rests = ({ inRoundBreak }: GDZVMatchInfo) => inRoundBreak === 1;
export const isBuilt = ({ matchType }: GDZVMatchInfo) => matchType === EMatchType.eSelfBuild;
export const isFinished = (match: GDZVMatchInfo) =>
  isBuilt(match) && match.matchStatus === EMatchStatus.eFinished;

/** Whether its row tells how many have signed up. */
export const isCounted = (match: GDZVMatchInfo) =>
  isBuilt(match) || match.beginType === EMatchBeginType.eSpecifyNum;

/** How many people have signed up, alone or in teams. */
export const entrantsOf = ({ signTeamCount, signType }: GDZVMatchInfo) =>
  signType === EMatchSignType.eTeam ? 2 * signTeamCount : signTeamCount;

export function whenOf(match: GDZVMatchInfo, now: number): When {
  const left = match.beginTime - now;
  if (match.endTime <= now) return isFinished(match) && !rests(match) ? "place" : "nothing";
  if (match.beginType === EMatchBeginType.eSpecifyNum) return "whenFull";
  if (left > CLOCK_SECONDS * 1000 || (left <= 0 && rests(match))) return "date";
  if (left > 0 || !isBuilt(match)) return "clock";
  return match.matchStatus === EMatchStatus.eRunning ? "started" : "place";
}

export function wayOf(match: GDZVMatchInfo, when: When): Way {
  if (rests(match)) return "return";
  if (when === "place") return "ranking";
  return match.mySign === 1 ? "signed" : "join";
}

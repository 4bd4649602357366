import type { InstMatchPlayer } from "../../src/wire/messages";
import type { Players } from "../players/Players";
import { type Contest, countOf } from "./Contest";
import { type Page, pageOf } from "./pageOf";
import { robotOf, robotsAt } from "./robots";

/** Somebody as the others of his match may see him. */
export type Face = Pick<InstMatchPlayer, "userId" | "nickname" | "icon">;

/** In some matches the others are nobody in particular. */
export function faceOf({ plan }: Contest, id: number, seenBy: number, players: Players): Face {
  const account = plan.isAnonymous && id !== seenBy ? undefined : players.get(id)?.account;
  return { userId: id, nickname: account?.nickname ?? "", icon: String(account?.icon ?? 0) };
}

/** A page of the entries: players in the order in which they came, then the robots that have come by now. */
export function signedUp(
  contest: Contest,
  page: Page,
  seenBy: number,
  players: Players,
  now: number,
): Face[][] {
  const { entries } = contest;
  const places = pageOf([...Array(countOf(contest, now)).keys()], page);
  return places.map((place) => {
    const entry = entries[place];
    if (entry) return entry.players.map((id) => faceOf(contest, id, seenBy, players));
    return robotsAt(contest, place).map((id) => robotFace(contest, id));
  });
}

export function robotFace({ plan }: Contest, id: number): Face {
  const { nickname, icon } = robotOf(id);
  return { userId: id, nickname: plan.isAnonymous ? "" : nickname, icon: String(icon) };
}

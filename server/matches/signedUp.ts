import type { InstMatchPlayer } from "../../src/wire/messages";
import type { Players } from "../players/Players";
import { robotNames } from "../table/robots/names";
import { type Contest, countOf } from "./Contest";
import { type Page, pageOf } from "./pageOf";

/** Robots' ids lie between these. */
const [FIRST_ROBOT, ROBOTS] = [10_000_000, 10_000_000];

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
  const { entries, plan } = contest;
  const places = pageOf([...Array(countOf(contest, now)).keys()], page);
  return places.map((place) => {
    const entry = entries[place];
    if (entry) return entry.players.map((id) => faceOf(contest, id, seenBy, players));
    return Array.from({ length: plan.signType }, (_, i) => robotFace(contest, place * plan.signType + i));
  });
}

/** The same one whenever somebody looks. */
function robotFace({ id, plan }: Contest, number: number): Face {
  const seed = id * plan.most + number;
  const heads = Object.keys(robotNames).map(Number);
  const icon = heads[seed % heads.length]!;
  const names = robotNames[icon]!;
  return {
    userId: FIRST_ROBOT + (seed % ROBOTS),
    nickname: plan.isAnonymous ? "" : names[Math.floor(seed / heads.length) % names.length]!,
    icon: String(icon),
  };
}
